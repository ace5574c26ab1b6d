import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { Touchable } from '@/ui/kit/Touchable';
import { DIMENS } from '@/ui/theme/dimens';

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: DIMENS.mediumMargin, paddingVertical: 2 },
  text: { flex: 1 },
});

interface MarkedLineProps {
  text: string;
  mark?: string;
  color?: ColorToken;
  type?: TextType;
  onPress?: () => void;
  /** For a line of which only the mark can be pressed. */
  onMarkPress?: () => void;
}

/**
 * A list entry with a bullet or another mark; a longer text wraps beside the mark. Give the view around the entries the
 * role "list".
 */
export const MarkedLine = ({
  text,
  mark = '•',
  color = Color.Text2,
  type = TextType.Body,
  onPress,
  onMarkPress = onPress,
}: MarkedLineProps) => (
  <View role="listitem" style={styles.line}>
    <Touchable aria-hidden disabled={!onMarkPress} hitSlop={8} onPress={onMarkPress} tabIndex={-1}>
      <TextView color={color} type={type}>
        {mark}
      </TextView>
    </Touchable>
    <TextView
      accessibilityRole={onPress ? 'link' : undefined}
      color={color}
      onPress={onPress}
      style={styles.text}
      type={type}
    >
      {text}
    </TextView>
  </View>
);
