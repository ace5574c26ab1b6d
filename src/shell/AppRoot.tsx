import { useRef } from 'react';
import { CartProvider } from '@/invest/CartContext';
import type { RouteName } from '@/names/routes';
import { ToastHost } from '@/ui/kit/ToastHost';
import { ErrorBoundary } from '@/ui/widgets/ErrorBoundary';
import { AppConfigProvider } from './AppConfigProvider';
import { AppContainer } from './AppContainer';
import { trackScreen } from './screenTracking';
import { StartUp } from './start/StartUp';
import { ThemeProvider } from './ThemeProvider';

/** What every screen stands in. A new session takes it down and builds it anew. */
export function AppRoot() {
  const currentTab = useRef<RouteName>(undefined);
  return (
    <ThemeProvider>
      <CartProvider>
        <AppConfigProvider currentTab={currentTab}>
          <StartUp />
          <ErrorBoundary>
            <AppContainer onStateChange={(before, after) => trackScreen(before, after, currentTab.current)} />
          </ErrorBoundary>
          <ToastHost />
        </AppConfigProvider>
      </CartProvider>
    </ThemeProvider>
  );
}
