import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { isiOS } from '@/services/platformChecks';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import { PortfolioCardAnimationControllerEvent } from '../../feed/events';
import type { FeedCard } from '../../feed/types';
import { tokenColor } from '../tokenColor';
import { card22Utils } from './card22Utils';
import { PortfolioAnimatorView } from './PortfolioAnimatorView';

const { constants, inMemoryCache } = card22Utils;

const HEIGHT = 34;
const VALUE_SIZE = 22;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'baseline' },
  value: { marginRight: 8 },
  android: { fontFamily: FONTS.primary.w700.normal, fontSize: VALUE_SIZE, lineHeight: HEIGHT },
  returns: { fontFamily: FONTS.inter.wNormal.normal, fontSize: 14, lineHeight: 24, marginBottom: 4 },
});

/** Becomes true when the portfolio's value differs from the first one that was read since the app started. */
function useValueChanged(): boolean {
  const [hasChanged, setChanged] = useState(false);
  useEffect(
    () =>
      PortfolioCardAnimationControllerEvent.onChanged(({ currentValue }) => {
        if (inMemoryCache.currentValue === undefined) inMemoryCache.currentValue = currentValue;
        else if (inMemoryCache.currentValue !== currentValue) setChanged(true);
      }),
    [],
  );
  return hasChanged;
}

/** The value counts up only the first time that it is drawn after the app has started. */
function useShouldAnimate(): boolean {
  const [shouldAnimate] = useState(() => inMemoryCache.shouldAnimate);
  useEffect(() => {
    if (!isiOS()) inMemoryCache.shouldAnimate = false;
  }, []);
  return shouldAnimate;
}

/** The current value of the portfolio, and its returns in percent. */
export function CurrentValue({ cardData, width }: { cardData: FeedCard; width: number }) {
  useFaces('Inter-Regular');
  const theme = useTheme();
  const hasChanged = useValueChanged();
  const shouldAnimate = useShouldAnimate();
  const { currentValue, investedValue } = cardData.data?.portfolioInfo ?? {};
  const { amount, colorEnum } = currentValue ?? {};
  const color = tokenColor(theme, colorEnum, Color.ContrastText);
  const returnsColor = theme[card22Utils.getReturnsColor(cardData)];
  const returnsPercent = card22Utils.getReturnsInPercentage(cardData);
  const value = amount ?? 0;

  // "₹ 0" would say that everything is lost.
  if ((amount ?? undefined) === undefined && investedValue?.amount) {
    return (
      <TextView style={[styles.android, { color }]} type={TextType.Headline2}>
        {NO_FIGURE}
      </TextView>
    );
  }
  if (!isiOS() && !hasChanged) {
    const format = NumberFormatUtils.convertAmountToIndianFormat;
    return (
      <PortfolioAnimatorView
        availableWidth={width}
        currentValueInfo={{
          ...constants.numberRoller,
          prefix: '₹ ',
          initialValue: 0,
          finalValue: value,
          finalValueString: format(value),
          format,
          textColor: color,
          textSize: VALUE_SIZE,
          fontFamily: FONTS.primary.w700.normal,
          shouldAnimate,
          marginRight: 8,
        }}
        height={HEIGHT}
        returnsPercentInfo={{
          ...constants.returnsPercent,
          returnsPercent,
          textColor: returnsColor,
          textSize: 14,
          fontFamily: FONTS.inter.wNormal.normal,
          shouldAnimate,
        }}
      />
    );
  }
  return (
    <View style={styles.row}>
      <TextView style={[styles.value, !isiOS() && styles.android, { color }]} type={TextType.Headline2}>
        {isiOS() && !value ? '' : card22Utils.getAmount(value)}
      </TextView>
      <TextView style={[styles.returns, { color: returnsColor }]}>{returnsPercent}</TextView>
    </View>
  );
}
