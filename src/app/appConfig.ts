import { createContext, useContext } from 'react';

/** A link that the main screen has still to open. `path` is preferred over `url` where there is one. */
export interface DeepLinkInfo {
  url: string;
  path?: string;
}

export interface AppConfig {
  deepLink: DeepLinkInfo | null;
  /** Pass null once the link was opened. */
  updateDeepLink(link: DeepLinkInfo | null): void;
  /** The main screen's tab, for analytics. */
  setCurrentTab(name: string): void;
}

export const AppConfigContext = createContext<AppConfig>({
  deepLink: null,
  updateDeepLink: () => undefined,
  setCurrentTab: () => undefined,
});

export const useAppConfig = () => useContext(AppConfigContext);
