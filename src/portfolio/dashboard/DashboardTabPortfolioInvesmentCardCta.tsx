import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import type { PortfolioInvestmentInfo } from './DashboardTabUtils';
import { getInvestmentDetails } from './returnsPages';

interface InvestmentCardCtaProps {
  investmentInfo: PortfolioInvestmentInfo;
  onMyInvestmentsClick: () => void;
  /** Swings once, for whoever was led here to find it. */
  shouldHighlight: boolean;
}

const LOGO = 24;
const RING = 2;
const OVERLAP = 8;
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
  logos: { flex: 1, flexDirection: 'row', justifyContent: 'flex-end', overflow: 'hidden' },
  logo: {
    width: LOGO + 2 * RING,
    height: LOGO + 2 * RING,
    borderRadius: LOGO,
    borderWidth: RING,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  next: { marginLeft: -OVERLAP },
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

function Logos({ fundImageUrls, totalFundsCount }: PortfolioInvestmentInfo) {
  const theme = useTheme();
  const ring = { borderColor: theme[Color.BG3], backgroundColor: theme[Color.BG2] };
  const others = totalFundsCount - fundImageUrls.length;
  return (
    <View aria-hidden style={styles.logos}>
      {fundImageUrls.map((path, index) => (
        <View key={path} style={[styles.logo, ring, index > 0 && styles.next]}>
          <FundLogo borderRadius={LOGO / 2} path={path} size={LOGO} />
        </View>
      ))}
      {others > 0 ? (
        <View style={[styles.logo, ring, fundImageUrls.length > 0 && styles.next]}>
          <TextView type={TextType.SuperSmall}>{`+${others}`}</TextView>
        </View>
      ) : null}
    </View>
  );
}

/** Leads to the list of all holdings. */
export function DashboardTabPortfolioInvesmentCardCta(props: InvestmentCardCtaProps) {
  const { investmentInfo, onMyInvestmentsClick, shouldHighlight } = props;
  const theme = useTheme();
  const swing = useSwing(shouldHighlight);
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
          {`My Investments (${investmentInfo.totalFundsCount})`}
        </TextView>
        <Logos {...investmentInfo} />
      </Touchable>
    </Animated.View>
  );
}
