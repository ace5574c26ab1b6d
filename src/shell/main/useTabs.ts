import { useCallback, useEffect, useState } from 'react';
import { noteNavigation } from '@/app/navigation/stayCheck';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import type { DashboardView } from '../links/linkRules';
import { TABS } from './tabs';

/** What other screens may open the main screen with. */
export interface MainRouteParams {
  path?: string;
  refreshData?: boolean;
  userConsentNull?: boolean;
}

interface Shown {
  tab: number;
  /** The view that the dashboard opens with; it serves once. */
  view?: string;
  /** Grows with each request from outside, so that the dashboard is built anew for it. */
  visit: number;
}

const DASHBOARD_PATHS: readonly string[] = ['SIPs', 'Orders', 'Investments'] satisfies DashboardView[];

/** The tab on view, chosen by the user, by a link or by the parameters of the screen. */
export function useTabs() {
  const navigation = useNavigation();
  const { path, refreshData } = useParams<'MAIN_ROUTE'>();
  const [shown, setShown] = useState<Shown>({ tab: TABS.home, visit: 0 });

  const choose = useCallback((tab: number) => {
    noteNavigation();
    setShown((before) => (before.tab === tab ? before : { tab, visit: before.visit }));
  }, []);
  const open = useCallback(
    (tab: number, view?: string) => setShown((before) => ({ tab, view, visit: before.visit + 1 })),
    [],
  );

  useEffect(() => {
    if (!path) return;
    if (DASHBOARD_PATHS.includes(path)) open(TABS.dashboard, path);
    else if (path === 'mutualFunds') open(TABS.mutualFunds);
    else if (path === 'home') choose(TABS.home);
    navigation.setParams({ path: '' });
  }, [path, navigation, open, choose]);

  useEffect(() => {
    if (!refreshData) return undefined;
    // The dashboard has seen it by then.
    const timer = setTimeout(() => navigation.setParams({ refreshData: false }), 0);
    return () => clearTimeout(timer);
  }, [refreshData, navigation]);

  return { ...shown, refreshData: refreshData === true, choose, open };
}
