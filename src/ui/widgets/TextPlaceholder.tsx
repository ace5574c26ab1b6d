import { type DimensionValue, View } from 'react-native';
import type { TextType } from '@/names/textTypes';
import { TEXT_STYLE } from '@/ui/theme/typography';
import { Placeholder } from './Placeholder';

/** The placeholder of a line of text, with the height of that line. */
export function TextPlaceholder({ type, width }: { type: TextType; width: DimensionValue }) {
  const { fontSize, lineHeight = fontSize } = TEXT_STYLE[type];
  return (
    <View style={{ width, height: lineHeight, justifyContent: 'center' }}>
      <Placeholder style={{ height: fontSize }} />
    </View>
  );
}
