import { useEffect, useRef } from 'react';
import { useBackButton } from '@/app/navigation/useBackButton';
import { backButton } from '@/platform/backButton';
import { toast } from '@/platform/toast';
import { TAB_BAR_HEIGHT } from '../BottomNav';
import { TABS } from './tabs';

const WARNING = 'Press again to exit the app';

/** The back button leads to Home first, and leaves the app on the second press there. */
export function useLeaving({ tab, choose, isVisitor }: { tab: number; choose(tab: number): void; isVisitor: boolean }) {
  const wasWarned = useRef(false);
  useEffect(() => () => toast.dismiss(WARNING), [tab]);
  useBackButton(() => {
    if (tab !== TABS.home) {
      choose(TABS.home);
      return true;
    }
    if (!wasWarned.current) {
      wasWarned.current = true;
      toast.show({ text: WARNING, about: WARNING, bottomOffset: TAB_BAR_HEIGHT, duration: 3500 });
      return true;
    }
    // A visitor's main screen may lie above the carousel, to which the press would otherwise lead.
    if (isVisitor) backButton.exitApp();
    return isVisitor;
  });
}
