import { useRef } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { QuoteType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';

interface Quote {
  text: string | null | undefined;
  author?: string | null;
  type?: QuoteType | null;
}

interface QuoteCardProps extends Quote {
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', padding: DIMENS.largePadding, gap: DIMENS.marginMedium },
  text: { textAlign: 'center' },
});

/**
 * A quote or a fact at the end of a page; renders nothing without a text. The server sends another one with each
 * refetch, but the first one stays, since the user may be reading it.
 */
export function QuoteCard({ style, textStyle, ...newest }: QuoteCardProps) {
  const first = useRef<Quote>(newest);
  if (!first.current.text) first.current = newest;
  const { text, author, type } = first.current;
  if (!text) return null;
  return (
    <View style={[styles.block, style]}>
      <Icon name={type === QuoteType.FACT ? 'tip' : 'quote'} />
      <TextView color={Color.Text2} style={[styles.text, textStyle]} type={TextType.Body}>
        {text}
      </TextView>
      {author ? (
        <TextView color={Color.Text3} type={TextType.Subtitle2}>
          {author}
        </TextView>
      ) : null}
    </View>
  );
}
