import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, StyleSheet, useWindowDimensions } from 'react-native';
import { useGetVirtualFolioLandingPageQuery } from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { SearchEntry } from '@/mutualFunds/SearchEntry';
import { EVENT_BUTTON_CLICKED, EVENT_CARD_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordEvent } from '@/services/analytics';
import { Button, Header, Icon, Loader, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { QuoteCard } from '@/ui/widgets/QuoteCard';
import { FundsForYou } from './FundsForYou';
import { VirtualPortfolioIntroCard } from './VirtualPortfolioIntroCard';
import { VirtualPortfolioInvestInfoCard } from './VirtualPortfolioInvestInfoCard';
import { getFlatListData, type LandingPage, type LandingPageItem } from './VirtualPortfolioLandingPageUtils';

interface DashboardProps {
  onShowIntroClick: () => void;
  /** In milliseconds. When it changes, the data is refetched. */
  fetchTimeStamp: number;
}

const BANNER = {
  label: 'You are all set to create wealth',
  header: 'Invest in real mutual funds',
  ratio: 340 / 332,
} as const;

const styles = StyleSheet.create({
  list: { paddingVertical: DIMENS.mediumPadding },
  section: { marginHorizontal: DIMENS.margin, marginBottom: DIMENS.largeMargin },
  // `FundItem` has a margin of 2 on both sides.
  funds: { marginHorizontal: DIMENS.margin - 2 },
  button: { margin: 0 },
});

function useFreshLandingPage(fetchTimeStamp: number) {
  const query = useGetVirtualFolioLandingPageQuery({ fetchPolicy: 'cache-and-network' });
  const { loading, refetch } = query;
  const lastTimeStamp = useRef(fetchTimeStamp);
  useEffect(() => {
    if (lastTimeStamp.current === fetchTimeStamp) return;
    lastTimeStamp.current = fetchTimeStamp;
    if (!loading) refetch().catch(console.debug);
  }, [fetchTimeStamp, loading, refetch]);
  // If the refetch fails, an error is shown instead of cached figures, which may lack the last order.
  return query.error ? { ...query, data: undefined } : query;
}

function RealFundsBanner({ url, onPress }: { url: string | null | undefined; onPress: () => void }) {
  const width = useWindowDimensions().width - 2 * DIMENS.margin;
  if (!url) return null;
  return (
    <Touchable accessibilityLabel={`${BANNER.label}. ${BANNER.header}`} onPress={onPress} style={styles.section}>
      <AssetImage borderRadius={DIMENS.radius16} height={width * BANNER.ratio} path={url} width={width} />
    </Touchable>
  );
}

function useDashboardLinks(page: LandingPage | null | undefined) {
  const { navigate } = useNavigation();
  const onMyInvestmentsPress = useCallback(
    () =>
      navigate(RouteNames.PORTFOLIO_DASHBOARD_MY_INVESTMENTS, {
        folioType: 'virtual',
        isVirtualInvestment: 1,
      }),
    [navigate],
  );
  const onMyTransactionsPress = useCallback(() => navigate(RouteNames.VIRTUAL_PORTFOLIO_ORDERS_ROUTE), [navigate]);
  return {
    onMyInvestmentsPress,
    onMyTransactionsPress,
    onStartNowClicked() {
      recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Start Now' } });
      navigate(RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE);
    },
    onShowAllPress(isRecorded = true) {
      const extraInfo = { label: 'Show All', header: 'Funds for you' };
      if (isRecorded) recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
      navigate(RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE);
    },
    onRealFundsPress(isRecorded = true) {
      const { label, header } = BANNER;
      // Misspelt, but analytics reports rely on these names.
      const figures = {
        returnsVale: page?.returnValue,
        investedAmount: page?.investedValue,
        curreAmount: page?.currentValue,
      };
      if (isRecorded) recordEvent({ eventName: EVENT_CARD_CLICKED, extraInfo: { label, header, ...figures } });
      navigate(RouteNames.MAIN_ROUTE, { path: 'mutualFunds' });
    },
  };
}

type DashboardLinks = ReturnType<typeof useDashboardLinks>;

function Section({ item, links }: { item: LandingPageItem; links: DashboardLinks }) {
  switch (item.viewType) {
    case 'INTRO_CARD':
      return (
        <VirtualPortfolioIntroCard
          balance={item.data.availableMoney}
          name={item.data.name}
          onStartPressed={links.onStartNowClicked}
          style={styles.section}
        />
      );
    case 'SEARCH_BAR':
      return <SearchEntry folioType="virtual" />;
    case 'FOLIO_INFO_CARD':
      return (
        <VirtualPortfolioInvestInfoCard
          data={item.data}
          onMyInvestmentsPress={links.onMyInvestmentsPress}
          onMyTransactionsPress={links.onMyTransactionsPress}
          style={styles.section}
        />
      );
    case 'REAL_FUNDS_BANNER':
      return <RealFundsBanner onPress={() => links.onRealFundsPress()} url={item.data?.url} />;
    case 'FUNDS_FOR_YOU':
      return <FundsForYou {...item.data} onShowAllPress={() => links.onShowAllPress()} style={styles.funds} />;
    case 'RANDOM_QUOTE':
      return <QuoteCard author={item.data?.author} text={item.data?.text} type={item.data?.type} />;
  }
}

/** For users who have invested practice money: a button that offers practice funds and real funds. */
function InvestMore({ onShowAllPress, onRealFundsPress }: DashboardLinks) {
  const [isOpen, setOpen] = useState(false);
  const choose = (open: (isRecorded: boolean) => void) => () => {
    setOpen(false);
    open(false);
  };
  return (
    <>
      <FootBar>
        <Button label="Invest More" onPress={() => setOpen(true)} style={styles.button} />
      </FootBar>
      <ConfirmSheet
        actions={[
          { label: 'Virtual Funds', onPress: choose(onShowAllPress) },
          { label: 'Real Funds', onPress: choose(onRealFundsPress) },
        ]}
        onClose={() => setOpen(false)}
        open={isOpen}
        text="Why Not? You are almost a pro; Start investing today via SIP in real-world mutual funds and create wealth. Continue Investing more with..."
        title="Confident about Investing in Real funds?"
      />
    </>
  );
}

/** The start page of the practice portfolio. */
export function VirtualPortfolioDashboard({ onShowIntroClick, fetchTimeStamp }: DashboardProps) {
  const { goBack } = useNavigation();
  const query = useFreshLandingPage(fetchTimeStamp);
  const { data } = query;
  const page = data?.virtualPortfolioLandingPage;
  const items = useMemo(() => (page ? getFlatListData(data) : undefined), [data, page]);
  const links = useDashboardLinks(page);
  const header = (
    <Header
      elevated={false}
      onBackPress={goBack}
      rightViews={
        <Touchable accessibilityLabel="About the virtual portfolio" hitSlop={12} onPress={onShowIntroClick}>
          <Icon name="information-outline" />
        </Touchable>
      }
      showBackbutton
      title="Virtual Portfolio"
    />
  );
  return (
    <QueryView
      failure={(retry) => <GenericErrorPage onBackPressed={goBack} onReload={retry} />}
      query={{ ...query, data: data && (items ?? null) }}
      waiting={<Loader header={header} />}
    >
      {(sections) => (
        <Page>
          {header}
          <FlatList
            contentContainerStyle={styles.list}
            data={sections}
            keyExtractor={({ id }) => id}
            renderItem={({ item }) => <Section item={item} links={links} />}
            showsVerticalScrollIndicator={false}
          />
          {page?.userInvested ? <InvestMore {...links} /> : null}
        </Page>
      )}
    </QueryView>
  );
}
