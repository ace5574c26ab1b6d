import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { QuoteType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useFaces } from '@/ui/theme/fonts';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FONTS } from '@/ui/theme/typography';
import { useFund } from './FundContext';

const styles = StyleSheet.create({
  block: { alignItems: 'center', padding: DIMENS.largePadding, gap: DIMENS.marginMedium },
  message: { fontFamily: FONTS.primary.w400.italic, fontSize: 20, lineHeight: 32, textAlign: 'center' },
});

export function FundQuote() {
  const theme = useTheme();
  const { quote } = useFund();
  useFaces('Nunito-Italic');
  return (
    <View style={[styles.block, { backgroundColor: theme[Color.Disabled] }]}>
      <Icon name={quote?.type === QuoteType.FACT ? 'tip' : 'quote'} />
      <TextView style={styles.message}>{quote?.message}</TextView>
      {quote?.author ? (
        <TextView color={Color.Text3} type={TextType.Subtitle2}>
          {quote.author}
        </TextView>
      ) : null}
    </View>
  );
}
