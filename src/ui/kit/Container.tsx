import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Color } from '@/names/colors';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

type Edge = 'always' | 'never';

export interface ContainerProps {
  paddingHorizontal?: number;
  paddingVertical?: number;
  style?: StyleProp<ViewStyle>;
  /** Which edges keep clear of the system's bars; both unless told otherwise. */
  forceInset?: { top?: Edge; bottom?: Edge };
  testID?: string;
  children?: ReactNode;
}

/** The outermost view of a screen. */
export function Container({
  paddingHorizontal = DIMENS.margin,
  paddingVertical = DIMENS.margin,
  style,
  forceInset,
  testID,
  children,
}: ContainerProps) {
  const theme = useTheme();
  const insets = useSafeAreaInsets();
  const top = forceInset?.top === 'never' ? 0 : insets.top;
  const bottom = forceInset?.bottom === 'never' ? 0 : insets.bottom;
  return (
    <View
      style={[
        { flex: 1, backgroundColor: theme[Color.BG], paddingHorizontal },
        { paddingTop: paddingVertical + top, paddingBottom: paddingVertical + bottom },
        style,
      ]}
      testID={testID}
    >
      {children}
    </View>
  );
}
