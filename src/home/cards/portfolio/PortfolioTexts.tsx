import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import type { FeedCard } from '../../feed/types';
import { tokenColor } from '../tokenColor';
import { card22Utils } from './card22Utils';

const styles = StyleSheet.create({ date: { fontFamily: FONTS.primary.w300.normal, fontSize: 8, lineHeight: 11 } });

/** The date of the portfolio's values. */
export function ValueDate({ cardData }: { cardData: FeedCard }) {
  useFaces('Nunito-Light');
  const theme = useTheme();
  const color = tokenColor(theme, cardData.data?.portfolioInfo?.dateColorEnum, Color.Text14);
  return (
    <TextView style={[styles.date, { color }]} type={TextType.Tag3}>
      {card22Utils.getLastUpdatedDate(cardData)}
    </TextView>
  );
}

/** The invested amount; empty if it is 0. */
export function InvestedAmount({ cardData, type }: { cardData: FeedCard; type: TextType }) {
  const theme = useTheme();
  const { amount, colorEnum } = cardData.data?.portfolioInfo?.investedValue ?? {};
  return (
    <TextView numberOfLines={2} style={{ color: tokenColor(theme, colorEnum, Color.Text10) }} type={type}>
      {amount ? card22Utils.getAmount(amount) : ''}
    </TextView>
  );
}
