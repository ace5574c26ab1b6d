import { lazy, Suspense } from 'react';
import { View } from 'react-native';
import { NewHome } from '@/home/NewHome';
import { Loader } from '@/ui/kit';
import { TABS } from '../links/linkRules';
import type { useTabs } from './useTabs';

const TaxCenter = lazy(async () => ({ default: (await import('@/home/TaxCenter')).TaxCenter }));
const MutualFunds = lazy(async () => ({
  default: (await import('@/mutualFunds/MutualFundsHomeScreen')).MutualFundsHomeScreen,
}));
const Dashboard = lazy(async () => ({ default: (await import('@/portfolio/dashboard/DashboardTab')).DashboardTab }));

/** What the chosen tab shows. The others do not exist meanwhile; their code comes with their first showing. */
export function TabScreen({ tab, view, visit, refreshData }: ReturnType<typeof useTabs>) {
  return (
    <View style={{ flex: 1 }}>
      <Suspense fallback={<Loader />}>
        {tab === TABS.home && <NewHome />}
        {tab === TABS.taxCenter && <TaxCenter inTab />}
        {tab === TABS.mutualFunds && <MutualFunds inTab />}
        {tab === TABS.dashboard && <Dashboard initialTab={view} isVisible key={visit} refreshData={refreshData} />}
      </Suspense>
    </View>
  );
}
