import { View } from 'react-native';
import { NewHome } from '@/home/NewHome';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ShortWait } from '@/ui/kit/ShortWait';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { TABS } from '../links/linkRules';
import type { useTabs } from './useTabs';

const meanwhile = { Waiting: ShortWait, Failed: ErrorLoadingPage };

const TaxCenter = loadedLater(async () => ({ default: (await import('@/home/TaxCenter')).TaxCenter }), meanwhile);
const MutualFunds = loadedLater(
  async () => ({ default: (await import('@/mutualFunds/MutualFundsHomeScreen')).MutualFundsHomeScreen }),
  meanwhile,
);
const Dashboard = loadedLater(
  async () => ({ default: (await import('@/portfolio/dashboard/DashboardTab')).DashboardTab }),
  meanwhile,
);

/** Loads the code of the tabs that are not on view. */
export async function loadTabsAhead(): Promise<void> {
  for (const screen of [Dashboard, MutualFunds, TaxCenter]) await screen.ahead();
}

/** What the chosen tab shows. The others do not exist meanwhile; their code comes with their first showing. */
export function TabScreen({ tab, view, visit, refreshData }: ReturnType<typeof useTabs>) {
  return (
    <View style={{ flex: 1 }}>
      {tab === TABS.home && <NewHome />}
      {tab === TABS.taxCenter && <TaxCenter inTab />}
      {tab === TABS.mutualFunds && <MutualFunds inTab />}
      {tab === TABS.dashboard && <Dashboard initialTab={view} isVisible key={visit} refreshData={refreshData} />}
    </View>
  );
}
