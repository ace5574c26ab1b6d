import { DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native';
import { useEffect, useMemo, useRef } from 'react';
import { containerRef, getActiveRoute } from '@/app/navigation/container';
import { rootNavigation } from '@/app/navigation/rootNavigation';
import { noteNavigation } from '@/app/navigation/stayCheck';
import type { StackName } from '@/app/navigation/types';
import { VisitorLinks } from '@/auth/VisitorLinks';
import { Color } from '@/names/colors';
import { RouteNames as R } from '@/names/routes';
import { backButton } from '@/platform/backButton';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Authenticate } from './Authenticate';
import { useVisitorsTaps } from './links/useVisitorsTaps';
import { firstScreens } from './routes';
import { Stack } from './Stack';
import { createSwitchNavigator } from './SwitchNavigator';

const Root = createSwitchNavigator();

const children = Object.fromEntries(
  Object.keys(firstScreens).map((name) => [name, () => <Stack name={name as StackName} />]),
) as Record<StackName, () => React.JSX.Element>;

function VisitorStack() {
  useVisitorsTaps();
  return (
    <>
      <VisitorLinks />
      <Stack name={R.AUTH_ROUTE} />
    </>
  );
}

/** Handles the back button if no screen does. */
function closeTopScreen(): boolean {
  if (!containerRef.isReady() || !containerRef.canGoBack()) return false;
  rootNavigation.popTop();
  return true;
}

type StateChange = (previous: NavigationState | undefined, next: NavigationState | undefined) => void;

/** The root of all navigation: the start-up gate and the stacks, one of them shown at a time. */
export function AppContainer({ onStateChange }: { onStateChange?: StateChange }) {
  const last = useRef<NavigationState>(undefined);
  const background = useTheme()[Color.BG];
  // The background behind the screens: the default, light grey, would show in the dark theme.
  const theme = useMemo(() => ({ ...DefaultTheme, colors: { ...DefaultTheme.colors, background } }), [background]);
  useEffect(() => backButton.onPress(closeTopScreen), []);
  return (
    <NavigationContainer
      ref={containerRef}
      theme={theme}
      documentTitle={{ enabled: false }}
      onReady={() => {
        last.current ??= containerRef.getRootState();
      }}
      onStateChange={(next) => {
        if (getActiveRoute(last.current)?.key !== getActiveRoute(next)?.key) noteNavigation();
        onStateChange?.(last.current, next);
        last.current = next;
      }}
    >
      <Root.Navigator>
        <Root.Screen name={R.AUTH_CHECK_ROUTE} component={Authenticate} />
        <Root.Screen name={R.APP_ROUTE} component={children[R.APP_ROUTE]} />
        <Root.Screen name={R.AUTH_ROUTE} component={VisitorStack} />
        <Root.Screen name={R.MOBILE_VERIFICATION_ROUTE_OLD} component={children[R.MOBILE_VERIFICATION_ROUTE_OLD]} />
        <Root.Screen name={R.MOBILE_VERIFICATION_ROUTE} component={children[R.MOBILE_VERIFICATION_ROUTE]} />
        <Root.Screen name={R.KYC_ROUTE} component={children[R.KYC_ROUTE]} />
      </Root.Navigator>
    </NavigationContainer>
  );
}
