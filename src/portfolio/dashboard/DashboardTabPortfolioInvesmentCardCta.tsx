import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogos } from '../FundLogos';
import type { PortfolioInvestmentInfo } from './DashboardTabUtils';
import { getInvestmentDetails } from './returnsPages';

interface InvestmentCardCtaProps {
  investmentInfo: PortfolioInvestmentInfo;
  onMyInvestmentsClick: () => void;
  /** Swings once, if another screen has sent the user here to find it. */
  shouldHighlight: boolean;
}

const SWING = { inputRange: [0, 1, 2, 3, 4, 5, 6], outputRange: [0, -10, 0, 10, 0, -10, 0] };

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    minHeight: 56,
    paddingHorizontal: DIMENS.padding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius8,
  },
  title: { flexShrink: 0 },
});

function useSwing(shouldHighlight: boolean) {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (!shouldHighlight) return undefined;
    progress.setValue(0);
    const swing = Animated.timing(progress, {
      toValue: 6,
      duration: 1500,
      easing: Easing.bounce,
      useNativeDriver: NATIVE_DRIVER,
    });
    swing.start();
    return () => swing.stop();
  }, [shouldHighlight, progress]);
  return { transform: [{ translateX: progress.interpolate(SWING) }] };
}

/** Opens the list of all holdings. */
export function DashboardTabPortfolioInvesmentCardCta(props: InvestmentCardCtaProps) {
  const { investmentInfo, onMyInvestmentsClick, shouldHighlight } = props;
  const theme = useTheme();
  const swing = useSwing(shouldHighlight);
  // 0 if the server leaves it out: the card is only shown to users who hold a fund.
  const count = investmentInfo.totalFundsCount;
  const extraInfo = { label: 'View Investments', investmentDetails: getInvestmentDetails(investmentInfo) };
  return (
    <Animated.View style={[{ marginHorizontal: DIMENS.margin }, swing]}>
      <Touchable
        onPress={onMyInvestmentsClick}
        style={[styles.card, { backgroundColor: theme[Color.BG3], borderColor: theme[Color.Border1] }]}
        trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo }}
      >
        <Icon color={Color.WarningText1} name="money-bag-02" />
        <TextView style={styles.title} type={TextType.Action}>
          {count ? `My Investments (${count})` : 'My Investments'}
        </TextView>
        <FundLogos count={count} ground={Color.BG3} paths={investmentInfo.fundImageUrls} />
      </Touchable>
    </Animated.View>
  );
}
