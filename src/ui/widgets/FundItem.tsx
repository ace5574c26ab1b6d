import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { SocialApprovalLabel } from '@/services/socialLabel';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { Amount } from './Amount';
import { Change } from './Change';
import { FundRating } from './FundRating';
import { ItemCard } from './ItemCard';
import { ItemPlaceholder } from './ItemPlaceholder';
import { SocialLabel } from './SocialLabel';
import { socialLabelUtil } from './socialLabelUtil';

export interface FundItemProps {
  productId: string | number;
  fundName?: string | null;
  /** Path below the asset host. */
  imgUrl?: string | null;
  rating?: string | null;
  minLumsumAmount?: number | null;
  minSipAmount?: number | null;
  /** In percent; shown as it is given. */
  returnValue?: string | number | null;
  returnLabel?: string;
  socialApprovalLabels?: readonly SocialApprovalLabel[] | null;
  isBookmarked?: boolean;
  shouldShowShimmerLoader?: boolean;
  shouldRecordEvent?: boolean;
  onFundPress?: (fundId: string) => void;
  /** Only for analytics. Whether the fund's page uses practice money depends on the screen that contains this card. */
  isForVirtualOrder?: boolean;
  /** Style of the placeholder. */
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  item: { flex: 1, marginHorizontal: 2 },
  waiting: { marginHorizontal: 2, marginVertical: DIMENS.mediumMargin },
  badges: { flexDirection: 'row', gap: DIMENS.smallMargin },
  bookmark: { position: 'absolute', top: -4, left: 16, zIndex: 1 },
});

/** The server has formatted the value. Funds without a return have "N/A" or 0. */
const Return = ({ value, label }: { value: FundItemProps['returnValue']; label?: string }) => (
  <View style={{ alignItems: 'flex-end' }}>
    <Change decimals="given" isZeroGain rate={value || null} />
    <TextView color={Color.Text2} style={{ textAlign: 'center' }} type={TextType.Tag}>
      {label}
    </TextView>
  </View>
);

/** The card of a fund in a list; a tap opens the fund's page. */
export const FundItem = memo(function FundItem(props: FundItemProps) {
  const { productId, fundName, isForVirtualOrder = false, onFundPress, shouldRecordEvent = true } = props;
  const navigation = useNavigation();
  if (props.shouldShowShimmerLoader) return <ItemPlaceholder style={[styles.waiting, props.style]} />;

  const open = () => {
    const return3Y = props.returnLabel?.startsWith('3') ? props.returnValue : undefined;
    const known = { name: fundName, logo: props.imgUrl, labels: props.socialApprovalLabels, return3Y };
    navigateToFundPage(navigation, productId, known);
    onFundPress?.(String(productId));
  };
  const [label, ...others] = socialLabelUtil.byPriority(props.socialApprovalLabels ?? []);
  const mark = props.isBookmarked ? <Icon color={Color.Success} name="bookmarkCheck" size={18} /> : null;
  return (
    <View style={[styles.item, { marginTop: label ? DIMENS.largeMargin : DIMENS.margin }]}>
      {label ? null : <View style={styles.bookmark}>{mark}</View>}
      <ItemCard
        badge={
          label ? (
            <View style={styles.badges}>
              <Touchable onPress={open}>
                <SocialLabel count={others.length} label={label} />
              </Touchable>
              {mark}
            </View>
          ) : null
        }
        end={<Return label={props.returnLabel} value={props.returnValue} />}
        facts={[
          { caption: 'Min. Lumpsum', value: <Amount value={props.minLumsumAmount} /> },
          { caption: 'Min. SIP', value: <Amount value={props.minSipAmount} />, align: 'flex-start' },
          {
            caption: 'Morningstar Rating',
            value: <FundRating rating={props.rating} />,
            align: 'flex-start',
            mayBeCut: true,
          },
        ]}
        logo={props.imgUrl}
        name={fundName}
        onPress={open}
        shouldRecordEvent={shouldRecordEvent}
        trackingData={{ extraInfo: { fundName, isVirtualInvestment: isForVirtualOrder ? 1 : 0 } }}
      />
    </View>
  );
});
