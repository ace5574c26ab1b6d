import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetDashboardLandingPageQuery } from '@/api/documents/dashboard.generated';
import { useGetExternalFundsHistoryQuery } from '@/api/documents/imports.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TAB_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Loader } from '@/ui/kit/Loader';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { TabBar } from '@/ui/widgets/TabBar';
import { DashboardTabComponent } from './DashboardTabComponent';
import { DashboardWaiting } from './DashboardWaiting';

const FilingDashboard = loadedLater(() => import('@/filing/FilingDashboard'), {
  Waiting: Loader,
  Failed: ErrorLoadingPage,
});

export interface DashboardTabProps {
  /** The view to open first, chosen by a link or by another screen. Used once. */
  initialTab?: string;
  refreshData: boolean;
  isVisible: boolean;
}

const TITLES = ['Mutual Funds', 'Tax Filing'] as const;

const styles = StyleSheet.create({ page: { flex: 1 }, hidden: { display: 'none' } });

/** The tabs for funds and tax returns. They can't be swiped, since the funds contain pagers of their own. */
function InnerTabs({ funds }: { funds: ReactNode }) {
  const [tab, setTab] = useState(0);
  const wasFilingSeen = useRef(false);
  wasFilingSeen.current ||= tab === 1;
  const choose = (next: number) => {
    if (next === tab) return;
    recordEvent({ eventName: EVENT_TAB_CLICKED, extraInfo: { label: TITLES[next] } });
    setTab(next);
  };
  return (
    <Page>
      <TabBar
        chosenType={TextType.Headline4}
        color={Color.Text4}
        onPress={choose}
        tab={tab}
        titles={TITLES}
        type={TextType.Subtitle1}
      />
      <View style={[styles.page, tab !== 0 && styles.hidden]}>{funds}</View>
      {wasFilingSeen.current ? (
        <View style={[styles.page, tab !== 1 && styles.hidden]}>
          <FilingDashboard />
        </View>
      ) : null}
    </Page>
  );
}

/** The Dashboard tab: what the user owns and has filed. */
export function DashboardTab({ initialTab }: DashboardTabProps) {
  const { navigate } = useNavigation();
  const query = useGetDashboardLandingPageQuery({ fetchPolicy: 'cache-and-network' });
  // Preloads the list with which the screens of imported funds open.
  useGetExternalFundsHistoryQuery({ fetchPolicy: 'cache-and-network' });
  useEffect(() => {
    if (initialTab === 'SIPs') navigate(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS);
    if (initialTab === 'Orders') navigate(RouteNames.PORTFOLIO_DASHBOARD_MY_ORDERS);
  }, []);
  return (
    <InnerTabs
      funds={
        <QueryView
          failure="page"
          pick={(data) => data.getDashboardLandingPage}
          query={query}
          waiting={<DashboardWaiting />}
        >
          {(landing) => <DashboardTabComponent landing={landing} shouldHighlight={initialTab === 'Investments'} />}
        </QueryView>
      }
    />
  );
}
