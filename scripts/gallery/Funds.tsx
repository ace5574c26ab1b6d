import { View } from 'react-native';
import { SocialLabelIcon } from '@/names/schemaEnums';
import { FundItem } from '@/ui/widgets/FundItem';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import { SocialLabel } from '@/ui/widgets/SocialLabel';
import { Exhibit } from './Exhibit';

const nameOf = (icon: string) => icon.charAt(0) + icon.slice(1).toLowerCase().replaceAll('_', ' ');
const labels = Object.keys(SocialLabelIcon).map((icon, priority) => ({
  id: icon,
  icon,
  priority,
  labelName: nameOf(icon),
}));

export const Funds = () => (
  <>
    <FundItem
      fundName="Quillmark Bluechip Fund Direct Growth"
      imgUrl="/images/logo.svg"
      isBookmarked
      minLumsumAmount={5000}
      minSipAmount={500}
      productId={1}
      rating="4"
      returnLabel="5 Year Return"
      returnValue="14.62"
    />
    <FundItem
      fundName="Sandalwick Midcap Fund"
      minLumsumAmount={1500.5}
      productId={2}
      rating="0/5"
      returnLabel="1 Year Return"
      returnValue="-3.25"
      socialApprovalLabels={labels.slice(3, 6)}
    />
    <FundItem fundName="No return yet" productId={3} returnLabel="5 yr return" returnValue="N/A" />
    <FundItem productId={4} shouldShowShimmerLoader />
    <Exhibit is="LoadingPlaceholder">
      <LoadingPlaceholder />
    </Exhibit>
    <Exhibit is="SocialLabel" row>
      {labels.map((label) => (
        <SocialLabel key={label.id} label={label} />
      ))}
    </Exhibit>
    <Exhibit is="SocialLabel as a tile" row>
      {labels.slice(11).map((label) => (
        <View key={label.id} style={{ width: 72 }}>
          <SocialLabel label={label} showIconBackground showLabel size={24} />
        </View>
      ))}
    </Exhibit>
  </>
);
