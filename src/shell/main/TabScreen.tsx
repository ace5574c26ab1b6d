import { memo, useEffect } from 'react';
import { View } from 'react-native';
import { NewHome } from '@/home/NewHome';
import { afterInteractions } from '@/platform/interactions';
import { Loader } from '@/ui/kit/Loader';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ErrorBoundary } from '@/ui/widgets/ErrorBoundary';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { TABS } from './tabs';
import type { useTabs } from './useTabs';

const fallbacks = { Waiting: Loader, Failed: ErrorLoadingPage };

const TaxCenter = loadedLater(async () => ({ default: (await import('@/home/TaxCenter')).TaxCenter }), fallbacks);
const MutualFunds = loadedLater(
  async () => ({ default: (await import('@/mutualFunds/MutualFundsHomeScreen')).MutualFundsHomeScreen }),
  fallbacks,
);
const Dashboard = loadedLater(
  async () => ({ default: (await import('@/portfolio/dashboard/DashboardTab')).DashboardTab }),
  fallbacks,
);

/** By then the first tab has loaded its data. */
const AFTER_START_MS = 3000;

async function loadOthers(): Promise<void> {
  for (const screen of [Dashboard, MutualFunds, TaxCenter]) {
    await afterInteractions();
    await screen.preload();
  }
}

/** The content of the chosen tab. The other tabs are not mounted, but their code is loaded in the background. */
export const TabScreen = memo(function TabScreen({ tab, view, visit, refreshData }: ReturnType<typeof useTabs>) {
  useEffect(() => {
    const timer = setTimeout(() => loadOthers().catch(console.debug), AFTER_START_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={{ flex: 1 }}>
      <ErrorBoundary Failed={ErrorLoadingPage} key={tab}>
        {tab === TABS.home && <NewHome />}
        {tab === TABS.taxCenter && <TaxCenter inTab />}
        {tab === TABS.mutualFunds && <MutualFunds inTab />}
        {tab === TABS.dashboard && <Dashboard initialTab={view} isVisible key={visit} refreshData={refreshData} />}
      </ErrorBoundary>
    </View>
  );
});
