import { useRef } from 'react';
import { CartProvider } from '@/invest/CartContext';
import { ErrorBoundary } from '@/ui/widgets/ErrorBoundary';
import { AppConfigProvider } from './AppConfigProvider';
import { AppContainer } from './AppContainer';
import { trackScreen } from './screenTracking';
import { StartUp } from './start/StartUp';
import { ThemeProvider } from './ThemeProvider';

/** The providers around all screens. A new session unmounts them and mounts new ones. */
export function AppRoot() {
  const currentTab = useRef<string>(undefined);
  return (
    <ThemeProvider>
      <CartProvider>
        <AppConfigProvider currentTab={currentTab}>
          <StartUp />
          <ErrorBoundary>
            <AppContainer
              onStateChange={(before, after) => {
                const tab = currentTab.current;
                // Reporting a screen must not delay its rendering.
                setTimeout(() => trackScreen(before, after, tab), 0);
              }}
            />
          </ErrorBoundary>
        </AppConfigProvider>
      </CartProvider>
    </ThemeProvider>
  );
}
