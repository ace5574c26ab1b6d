import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import type { LandingPage } from './VirtualPortfolioLandingPageUtils';

interface FundsForYouProps {
  title: string;
  fundData: LandingPage['topFunds'];
  onShowAllPress: () => void;
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  title: { marginHorizontal: 2 },
  all: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    gap: DIMENS.smallMargin,
    minHeight: DIMENS.actionableHeight,
    paddingHorizontal: DIMENS.padding,
  },
});

/** A return with two decimals; "0" if the fund is too young to have one. */
export const returnText = (value: number | null | undefined) => value?.toFixed(2) ?? '0';

/** A few funds to try out, with a link to all of them. */
export function FundsForYou({ title, fundData, onShowAllPress, style }: FundsForYouProps) {
  if (!fundData) return null;
  return (
    <View style={style}>
      <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
        {title}
      </TextView>
      {fundData.map((fund) => (
        <FundItem
          fundName={fund.fundName}
          imgUrl={fund.imageUrl}
          isForVirtualOrder
          key={fund.productId}
          minLumsumAmount={fund.minAmount}
          minSipAmount={fund.minSipAmount}
          productId={fund.productId}
          rating={fund.morningStarRating}
          returnLabel="3 Year Return"
          returnValue={returnText(fund.fundMetaData?.returns?.return3yr)}
        />
      ))}
      <Touchable onPress={onShowAllPress} style={styles.all}>
        <TextView color={Color.Primary} type={TextType.Action}>
          Show All
        </TextView>
        <Icon name="chevron-down" type="active" />
      </Touchable>
    </View>
  );
}
