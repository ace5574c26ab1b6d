import { createContext, useContext } from 'react';
import type { RouteName } from '@/names/routes';

/** A link that waits for the screen that understands it. Consumers route on the path when there is one. */
export interface DeepLinkInfo {
  url: string;
  path?: string;
}

export interface AppConfig {
  deepLink: DeepLinkInfo | null;
  /** Whoever has acted on the link drops it with null. */
  updateDeepLink(link: DeepLinkInfo | null): void;
  /** Names the tab by which the main screen appears in reports. */
  setCurrentTab(name: RouteName): void;
}

export const AppConfigContext = createContext<AppConfig>({
  deepLink: null,
  updateDeepLink: () => undefined,
  setCurrentTab: () => undefined,
});

export const useAppConfig = () => useContext(AppConfigContext);
