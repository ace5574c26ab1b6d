import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { navigateToFundPage } from '@/app/openers';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Card } from '@/ui/kit/Card';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from './Amount';
import { Change } from './Change';
import { FundItemPlaceholder } from './FundItemPlaceholder';
import { FundLogo } from './FundLogo';
import { SocialLabel } from './SocialLabel';
import { type SocialApprovalLabel, socialLabelUtil } from './socialLabelUtil';

export interface FundItemProps {
  productId: string | number;
  fundName?: string;
  /** Below the asset host. */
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
  isForVirtualOrder?: boolean;
  /** Of the placeholder. */
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, marginHorizontal: DIMENS.margin, alignSelf: 'center' },
  divider: { height: 1, marginVertical: 12 },
  footer: { flexDirection: 'row', justifyContent: 'space-between' },
  bookmark: { position: 'absolute', top: -4, left: 16, zIndex: 1 },
  label: { position: 'absolute', top: -10, left: 8, flexDirection: 'row' },
});

/** The value comes as it is to be shown; a fund without one has "N/A", and some have 0. */
const Return = ({ value, label }: { value: FundItemProps['returnValue']; label?: string }) => (
  <View style={{ alignItems: 'flex-end' }}>
    <Change decimals="given" isZeroGain rate={value || null} />
    <TextView color={Color.Text2} style={{ textAlign: 'center' }} type={TextType.Tag}>
      {label}
    </TextView>
  </View>
);

function Fact({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <View>
      <TextView color={Color.Text3} ellipsizeMode="tail" numberOfLines={1} type={TextType.Tag}>
        {caption}
      </TextView>
      <View style={[styles.row, { marginTop: 2, alignItems: 'center' }]}>{children}</View>
    </View>
  );
}

function Rating({ rating }: { rating?: string | null }) {
  if (!rating || rating === '0' || rating === '0/5') return <TextView type={TextType.Action}>-</TextView>;
  return (
    <>
      <View style={{ marginRight: 2 }}>
        <Icon color={Color.BG38} name="star" size={16} />
      </View>
      <TextView type={TextType.Action}>{rating}</TextView>
    </>
  );
}

/** The card that stands for one fund in every list; a tap opens the fund's page. */
export const FundItem = memo(function FundItem(props: FundItemProps) {
  const { productId, fundName, imgUrl, isForVirtualOrder = false, onFundPress, shouldRecordEvent = true } = props;
  const theme = useTheme();
  if (props.shouldShowShimmerLoader) return <FundItemPlaceholder style={props.style} />;

  const open = () => {
    const folio = isForVirtualOrder ? 'virtual' : 'real';
    navigateToFundPage(rootNavigation, productId, fundName, 'NORMAL_FUND', folio);
    onFundPress?.(String(productId));
  };
  const [label, ...others] = socialLabelUtil.byPriority(props.socialApprovalLabels ?? []);
  return (
    <View style={{ flex: 1, marginHorizontal: 2, marginTop: label ? DIMENS.largeMargin : DIMENS.margin }}>
      {props.isBookmarked ? (
        <View style={styles.bookmark}>
          <Icon color={Color.Success} name="bookmarkCheck" size={18} />
        </View>
      ) : null}
      <Card
        onPress={open}
        padding={12}
        shouldRecordEvent={shouldRecordEvent}
        trackingData={{ extraInfo: { fundName, isVirtualInvestment: isForVirtualOrder ? 1 : 0 } }}
      >
        <View style={styles.row}>
          <FundLogo name={fundName} path={imgUrl} />
          <TextView numberOfLines={2} style={styles.name} type={TextType.Action}>
            {fundName}
          </TextView>
          <Return label={props.returnLabel} value={props.returnValue} />
        </View>
        <View style={[styles.divider, { backgroundColor: theme[Color.Border1] }]} />
        <View style={styles.footer}>
          <Fact caption="Min. Lumpsum">
            <Amount value={props.minLumsumAmount} />
          </Fact>
          <Fact caption="Min. SIP">
            <Amount value={props.minSipAmount} />
          </Fact>
          <Fact caption="Morningstar Rating">
            <Rating rating={props.rating} />
          </Fact>
        </View>
      </Card>
      {label ? (
        <Touchable onPress={open} style={styles.label}>
          <SocialLabel count={others.length} label={label} />
        </Touchable>
      ) : null}
    </View>
  );
});
