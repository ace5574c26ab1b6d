import { useEffect, useState } from 'react';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { RouteNames } from '@/names/routes';
import { VIRTUAL_PORTFOLIO_INTRO_VIEWED } from '@/names/storageKeys';
import { storeData } from '@/services/storage';
import { Loader } from '@/ui/kit';
import { VirtualPortfolioDashboard } from './VirtualPortfolioDashboard';
import { VirtualPortfolioIntro } from './VirtualPortfolioIntro';

/** Set by the page that follows a practice order. Each parameter is handled once and then removed. */
export interface VirtualPortfolioLandingParams {
  /** "ORDERS" opens the list of orders on top of the dashboard. */
  redirectRoute?: string;
  refreshData?: boolean;
}

const VIEWED = 'true';

/** The entry to the practice portfolio: an introduction on the first visit, then the dashboard. */
export default function VirtualPortfolioLandingScreen() {
  const navigation = useNavigation();
  const { redirectRoute, refreshData } = useParams<'VIRTUAL_PORTFOLIO_LANDING_ROUTE'>();
  const { loading, value } = useStorageFetch(VIRTUAL_PORTFOLIO_INTRO_VIEWED, 'false');
  const [chosen, setShowIntro] = useState<boolean>();
  const [fetchTimeStamp, setFetchTimeStamp] = useState(Date.now);

  useEffect(() => {
    if (!refreshData && !redirectRoute) return;
    if (refreshData) setFetchTimeStamp(Date.now());
    // Removed, so that the same parameters of the next order run this effect again.
    navigation.setParams({ redirectRoute: undefined, refreshData: undefined });
    if (redirectRoute === 'ORDERS') navigation.navigate(RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE);
  }, [redirectRoute, refreshData, navigation]);

  const closeIntro = () => {
    if (value !== VIEWED) storeData(VIRTUAL_PORTFOLIO_INTRO_VIEWED, VIEWED).catch(console.warn);
    setShowIntro(false);
  };

  if (loading) return <Loader />;
  if (chosen ?? value !== VIEWED) return <VirtualPortfolioIntro onIntroClosed={closeIntro} />;
  return <VirtualPortfolioDashboard fetchTimeStamp={fetchTimeStamp} onShowIntroClick={() => setShowIntro(true)} />;
}
