import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { Standing } from '@/names/standing';
import { TextType } from '@/names/textTypes';
import { Icon } from '@/ui/kit/Icon';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

/**
 * The state, which decides the colour: done, waiting or failed. "plain" is for a fact, "accent" for a highlighted one,
 * "strong" for a kind.
 */
export type Status = 'done' | 'wait' | 'failed' | 'plain' | 'accent' | 'strong';

const COLORS: Record<Status, readonly [text: ColorToken, ground: ColorToken]> = {
  done: [Standing.done.color, Standing.done.softColor],
  wait: [Standing.underWay.color, Standing.underWay.softColor],
  failed: [Standing.failed.color, Standing.failed.softColor],
  plain: [Color.Text2, Color.InputBg],
  accent: [Color.Primary, Color.BG27],
  strong: [Color.BG, Color.Text33],
};

const styles = StyleSheet.create({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: DIMENS.smallMargin,
    height: 20,
    paddingHorizontal: 6,
    borderRadius: DIMENS.radius4,
  },
});

export interface StatusTagProps {
  label: string | null | undefined;
  is?: Status;
  icon?: string;
  style?: StyleProp<ViewStyle>;
}

/**
 * A small tag with the state of an item in one or two words; renders nothing without a label. Orders have a bordered
 * `Tag` instead.
 */
export function StatusTag({ label, is = 'plain', icon, style }: StatusTagProps) {
  const theme = useTheme();
  const [color, ground] = COLORS[is];
  if (!label) return null;
  return (
    <View style={[styles.tag, { backgroundColor: theme[ground] }, style]}>
      {icon ? <Icon color={color} name={icon} size={14} /> : null}
      <TextView color={color} numberOfLines={1} type={TextType.Tag}>
        {label}
      </TextView>
    </View>
  );
}
