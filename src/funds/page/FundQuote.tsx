import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import { QuoteCard } from '@/ui/widgets/QuoteCard';
import { useFund } from './FundContext';

const styles = StyleSheet.create({
  message: { fontFamily: FONTS.primary.w400.italic, fontSize: 20, lineHeight: 32 },
});

export function FundQuote() {
  const theme = useTheme();
  const { quote } = useFund();
  useFaces('Nunito-Italic');
  return (
    <QuoteCard
      author={quote?.author}
      style={{ backgroundColor: theme[Color.Disabled] }}
      text={quote?.message}
      textStyle={[styles.message, { color: theme[Color.Text1] }]}
      type={quote?.type}
    />
  );
}
