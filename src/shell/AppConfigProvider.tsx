import { type ReactNode, type RefObject, useState } from 'react';
import { AppConfigContext, type DeepLinkInfo } from '@/app/appConfig';

interface Props {
  /** A ref, so that choosing a tab renders nothing again. */
  currentTab: RefObject<string | undefined>;
  children: ReactNode;
}

/** Provides the deep link that waits for a screen to open it. */
export function AppConfigProvider({ currentTab, children }: Props) {
  const [deepLink, updateDeepLink] = useState<DeepLinkInfo | null>(null);
  const setCurrentTab = (name: string) => {
    currentTab.current = name;
  };
  // A new object at each change tells the consumers that the same link was sent again.
  return <AppConfigContext value={{ deepLink, updateDeepLink, setCurrentTab }}>{children}</AppConfigContext>;
}
