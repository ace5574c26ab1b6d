import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';

interface CaptionedValueProps {
  caption: string;
  value: ReactNode;
  /** Text style of a value that is a string. */
  type?: TextType;
  color?: ColorToken;
  style?: StyleProp<ViewStyle>;
}

/** A caption with its value below. `KeyValuePairItem` has both in one line. */
export const CaptionedValue = ({ caption, value, type = TextType.Action, color, style }: CaptionedValueProps) => (
  <View collapsable={false} style={style}>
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
