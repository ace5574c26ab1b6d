import { useEffect } from 'react';
import { ScreenInFocusEvent } from '@/app/screenInFocus';
import { RouteNames } from '@/names/routes';
import { appState } from '@/platform/appState';
import { TABS } from './tabs';

/** Tells Home and the dashboard whether they are visible. They are not while the user is in another app. */
export function useFocusMessages(isFocused: boolean, tab: number) {
  useEffect(() => {
    const tell = (isSeen: boolean) => {
      for (const tabIndex of [TABS.home, TABS.dashboard]) {
        const message = { screenName: RouteNames.MAIN_ROUTE, isFocused: isSeen && tab === tabIndex, tabIndex };
        ScreenInFocusEvent.notifyChanged(message);
      }
    };
    tell(isFocused);
    return isFocused ? appState.onChange((state) => tell(state === 'foreground')) : undefined;
  }, [isFocused, tab]);
}
