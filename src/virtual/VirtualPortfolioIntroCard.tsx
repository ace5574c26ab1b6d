import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { InkCard } from '@/portfolio/InkCard';
import { TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BalanceRow, wholeRupees } from './BalanceRow';

interface IntroCardProps {
  balance: number | null | undefined;
  name?: string | null;
  onStartPressed: () => void;
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({
  card: { padding: DIMENS.padding, gap: DIMENS.smallMargin },
  text: { opacity: 0.8 },
  start: {
    alignSelf: 'flex-start',
    height: 36,
    justifyContent: 'center',
    marginTop: DIMENS.marginMedium,
    paddingHorizontal: DIMENS.paddingLarge,
    borderRadius: 18,
  },
});

function Start({ onPress }: { onPress: () => void }) {
  const theme = useTheme();
  return (
    <Touchable
      hitSlop={6}
      onPress={onPress}
      style={[styles.start, { backgroundColor: theme[Color.Primary] }]}
      testID="cta_vp_intro_card_start"
    >
      <TextView color={Color.CtaText1} type={TextType.Action}>
        Start Now
      </TextView>
    </Touchable>
  );
}

/** Greets a user who has not invested practice money yet, with a button to the first order. */
export const VirtualPortfolioIntroCard = ({ balance, name, onStartPressed, style }: IntroCardProps) => (
  <View style={style}>
    <BalanceRow balance={balance} />
    <InkCard style={styles.card}>
      <TextView type={TextType.Subtitle1}>{name ? `Hi ${name},` : 'Hi,'}</TextView>
      <TextView style={styles.text} type={TextType.Subtitle2}>
        {`You have ${wholeRupees(balance)} in your virtual wallet. Build your Virtual Portfolio here to test out the investment journey.`}
      </TextView>
      <Start onPress={onStartPressed} />
    </InkCard>
  </View>
);
