import { type ReactNode, useContext, useMemo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { HandledEdgesContext, useRemainingInsets } from './safeArea';

type Edge = 'always' | 'never';

export interface ContainerProps {
  paddingHorizontal?: number;
  paddingVertical?: number;
  style?: StyleProp<ViewStyle>;
  /** Which edges keep clear of the system's bars; both by default. */
  forceInset?: { top?: Edge; bottom?: Edge };
  testID?: string;
  children?: ReactNode;
}

/** The outermost view of a screen, with padding. `Page` is the one without. */
export function Container({
  paddingHorizontal = DIMENS.margin,
  paddingVertical = DIMENS.margin,
  style,
  forceInset,
  testID,
  children,
}: ContainerProps) {
  const theme = useTheme();
  const insets = useRemainingInsets();
  const outer = useContext(HandledEdgesContext);
  const top = forceInset?.top !== 'never';
  const bottom = forceInset?.bottom !== 'never';
  const kept = useMemo(
    () => ({ top: top || outer.top, bottom: bottom || outer.bottom }),
    [top, bottom, outer.top, outer.bottom],
  );
  return (
    <View
      style={[
        { flex: 1, backgroundColor: theme[Color.BG], paddingHorizontal, paddingVertical, borderColor: 'transparent' },
        // Borders, since padding does not move children with `position: 'absolute'`.
        { borderTopWidth: top ? insets.top : 0, borderBottomWidth: bottom ? insets.bottom : 0 },
        style,
      ]}
      testID={testID}
    >
      <HandledEdgesContext.Provider value={kept}>{children}</HandledEdgesContext.Provider>
    </View>
  );
}
