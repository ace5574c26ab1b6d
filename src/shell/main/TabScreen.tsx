import { memo, useEffect } from 'react';
import { View } from 'react-native';
import { NewHome } from '@/home/NewHome';
import { afterInteractions } from '@/platform/interactions';
import { Loader } from '@/ui/kit/Loader';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { TABS } from './tabs';
import type { useTabs } from './useTabs';

const meanwhile = { Waiting: Loader, Failed: ErrorLoadingPage };

const TaxCenter = loadedLater(async () => ({ default: (await import('@/home/TaxCenter')).TaxCenter }), meanwhile);
const MutualFunds = loadedLater(
  async () => ({ default: (await import('@/mutualFunds/MutualFundsHomeScreen')).MutualFundsHomeScreen }),
  meanwhile,
);
const Dashboard = loadedLater(
  async () => ({ default: (await import('@/portfolio/dashboard/DashboardTab')).DashboardTab }),
  meanwhile,
);

/** By then the first tab stands, with its answers. */
const AFTER_START_MS = 3000;

async function loadOthers(): Promise<void> {
  for (const screen of [Dashboard, MutualFunds, TaxCenter]) {
    await afterInteractions();
    await screen.preload();
  }
}

/** What the chosen tab shows. The others do not exist meanwhile, but their code comes while the user reads this one. */
export const TabScreen = memo(function TabScreen({ tab, view, visit, refreshData }: ReturnType<typeof useTabs>) {
  useEffect(() => {
    const timer = setTimeout(() => loadOthers().catch(console.debug), AFTER_START_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={{ flex: 1 }}>
      {tab === TABS.home && <NewHome />}
      {tab === TABS.taxCenter && <TaxCenter inTab />}
      {tab === TABS.mutualFunds && <MutualFunds inTab />}
      {tab === TABS.dashboard && <Dashboard initialTab={view} isVisible key={visit} refreshData={refreshData} />}
    </View>
  );
});
