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
            <AppContainer
              onStateChange={(before, after) => {
                const tab = currentTab.current;
                // The report of a screen does not hold up the drawing of it.
                setTimeout(() => trackScreen(before, after, tab), 0);
              }}
            />
          </ErrorBoundary>
          <ToastHost />
        </AppConfigProvider>
      </CartProvider>
    </ThemeProvider>
  );
}
