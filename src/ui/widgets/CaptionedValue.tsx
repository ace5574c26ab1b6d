import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';

interface CaptionedValueProps {
  caption: string;
  value: ReactNode;
  /** Of a value in words or figures. */
  type?: TextType;
  color?: ColorToken;
  style?: StyleProp<ViewStyle>;
}

/** A fact in two lines: what it is, and its value below. */
export const CaptionedValue = ({ caption, value, type = TextType.Action, color, style }: CaptionedValueProps) => (
  <View style={style}>
    <TextView color={Color.Text3} type={TextType.Tag}>
      {caption}
    </TextView>
    {typeof value === 'string' ? (
      <TextView color={color} type={type}>
        {value}
      </TextView>
    ) : (
      value
    )}
  </View>
);
