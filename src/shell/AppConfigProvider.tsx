import { type ReactNode, type RefObject, useState } from 'react';
import { AppConfigContext, type DeepLinkInfo } from '@/app/appConfig';
import type { RouteName } from '@/names/routes';

interface Props {
  /** Kept outside the state: choosing a tab redraws nothing. */
  currentTab: RefObject<RouteName | undefined>;
  children: ReactNode;
}

/** Holds the link that waits for its screen. */
export function AppConfigProvider({ currentTab, children }: Props) {
  const [deepLink, updateDeepLink] = useState<DeepLinkInfo | null>(null);
  const setCurrentTab = (name: RouteName) => {
    currentTab.current = name;
  };
  // A new record at each change tells consumers that the same link was sent again.
  return <AppConfigContext value={{ deepLink, updateDeepLink, setCurrentTab }}>{children}</AppConfigContext>;
}
