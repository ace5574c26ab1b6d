import type { ReactNode } from 'react';
import { ActivityIndicator, View } from 'react-native';
import { Color } from '@/names/colors';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Container } from './Container';

export interface LoaderProps {
  dark?: boolean;
  lottieLoader?: boolean;
  children?: ReactNode;
}

/** What a screen shows in place of its content while it has none. */
export function Loader({ dark = false, children }: LoaderProps) {
  const theme = useTheme();
  return (
    <Container style={{ backgroundColor: theme[dark ? Color.DarkBG : Color.BG] }}>
      <View accessibilityRole="progressbar" style={{ flex: 1, alignItems: 'center', justifyContent: 'center' }}>
        <AppStatusBar />
        <ActivityIndicator color={theme[Color.Primary]} size="large" />
        {children}
      </View>
    </Container>
  );
}
