import { useCallback, useEffect, useState } from 'react';
import type { DashboardView } from '@/app/navigation/flow';
import { noteNavigation } from '@/app/navigation/stayCheck';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { TABS } from './tabs';

/** The parameters of the main screen's route. */
export interface MainRouteParams {
  path?: string;
  refreshData?: boolean;
  userConsentNull?: boolean;
}

interface Shown {
  tab: number;
  /** The view that the dashboard opens with, until another tab is chosen. */
  view?: string;
  /** Increases with each request from outside. It is the dashboard's key, so the dashboard is mounted again. */
  visit: number;
}

const DASHBOARD_PATHS: readonly string[] = ['SIPs', 'Orders', 'Investments'] satisfies DashboardView[];

/** The current tab, chosen by the user, by a link or by the parameters of the screen. */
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
    // By then the dashboard has read it.
    const timer = setTimeout(() => navigation.setParams({ refreshData: false }), 0);
    return () => clearTimeout(timer);
  }, [refreshData, navigation]);

  return { ...shown, refreshData: refreshData === true, choose, open };
}
