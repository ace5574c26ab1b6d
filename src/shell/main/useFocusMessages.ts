import { useEffect } from 'react';
import { ScreenInFocusEvent } from '@/app/screenInFocus';
import { RouteNames } from '@/names/routes';
import { TABS } from '../links/linkRules';

/** Tells Home and the dashboard whether they are in view. */
export function useFocusMessages(isFocused: boolean, tab: number) {
  useEffect(() => {
    for (const tabIndex of [TABS.home, TABS.dashboard]) {
      const message = { screenName: RouteNames.MAIN_ROUTE, isFocused: isFocused && tab === tabIndex, tabIndex };
      ScreenInFocusEvent.notifyChanged(message);
    }
  }, [isFocused, tab]);
}
