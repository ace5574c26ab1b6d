import { startTransition, useCallback, useDeferredValue, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { afterInteractions } from '@/platform/interactions';
import { recordEvent } from '@/services/analytics';
import { Header } from '@/ui/kit';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { Page } from '@/ui/widgets/Page';
import { Pager } from '@/ui/widgets/Pager';
import { PageNumber } from '@/ui/widgets/PagerDots';
import { QueryView } from '@/ui/widgets/QueryView';
import { DashboardTabEmptyStateComponent } from '../dashboard/DashboardTabEmptyStateComponent';
import type { Holding } from '../fundTags';
import { FolioCard } from './FolioCard';
import { HoldingBar } from './HoldingBar';
import { HoldingHeaderWaiting } from './HoldingHeader';
import { HOLDING_STYLES, HoldingPage } from './HoldingPage';
import { folioOf, getExtraInfo, productIdOf } from './holdingSteps';
import { useFolioDetails } from './useFolioDetails';

export interface DashboardInvestmentDetailsV3Params {
  productId?: string;
  folioNumber?: string;
  isVirtualInvestment?: number;
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
  page: { flex: 1 },
});

interface Place {
  productId?: string;
  folioNumber?: string;
}

const keyOf = (holding: Holding) => `${productIdOf(holding)}/${folioOf(holding)}/${holding.includeImports}`;
const placeOf = (holding: Holding): Place => ({ productId: productIdOf(holding), folioNumber: folioOf(holding) });

/** The holding on view, known by folio and fund: newer data may bring it to another place in the list. */
function useShownHolding(holdings: readonly Holding[]) {
  const { productId, folioNumber } = useParams<'DASHBOARD_INVESTMENT_DETAILS_V3'>();
  const [shown, setShown] = useState<Place>({ productId, folioNumber });
  const [requested, setRequested] = useState<Place>({ productId, folioNumber });
  // Somebody opens this screen again for another holding.
  if (requested.productId !== productId || requested.folioNumber !== folioNumber) {
    setRequested({ productId, folioNumber });
    setShown({ productId, folioNumber });
  }
  const found = holdings.findIndex(
    (holding) =>
      productIdOf(holding) === String(shown.productId) && [undefined, folioOf(holding)].includes(shown.folioNumber),
  );
  const page = Math.max(0, found);
  // An old link, or the last units have gone meanwhile: another fund must not take its place unasked.
  const isMissing = found < 0 && shown.productId !== undefined;
  /** The same fund in another folio. */
  const inOtherFolio = holdings.findIndex((holding) => productIdOf(holding) === String(shown.productId));
  /** Units of this folio came here when their fund was merged: those that are looked for may be among them. */
  const merged = holdings.findIndex((holding) => holding.product?.mergedFund && folioOf(holding) === shown.folioNumber);
  const show = useCallback(
    (next: number) => {
      const holding = holdings[next];
      if (holding) setShown(placeOf(holding));
    },
    [holdings],
  );
  return { page, isMissing, inOtherFolio, merged, show };
}

/** Whether the first holding on view has got its details, and the screen has come to rest with them. */
function useIsComplete(shown: Holding | undefined): boolean {
  const { loading } = useFolioDetails(shown);
  const [isComplete, setComplete] = useState(false);
  useEffect(() => {
    if (!loading) afterInteractions().then(() => startTransition(() => setComplete(true)));
  }, [loading]);
  return isComplete;
}

const Bar = () => {
  const { goBack } = useNavigation();
  return <Header elevated={false} onBackPress={goBack} showBackbutton title="Fund Details" />;
};

interface HoldingNotFoundProps {
  /** The same fund is held in another folio. */
  isElsewhere: boolean;
  /** The fund that took over another one of this folio. */
  merged: Holding['product'];
  onPress: () => void;
}

/** The folio may be sold whole, or somebody else's whose mail was opened here: the words hold for both. */
function HoldingNotFound({ isElsewhere, merged, onPress }: HoldingNotFoundProps) {
  const { formerName, name } = merged ?? {};
  return (
    <EmptyState
      action={{ label: merged ? 'See the new fund' : 'See my other funds', onPress }}
      drawing="no-holdings"
      text={
        merged ? `${formerName ?? 'A fund of this folio'} was merged into ${name}. Your units are there.` : undefined
      }
      title={isElsewhere ? 'You hold nothing in this folio' : 'You do not hold this fund'}
    />
  );
}

interface HoldingsProps {
  holdings: readonly Holding[];
  /** Newer ones are on their way. */
  isReading: boolean;
}

function Holdings({ holdings, isReading }: HoldingsProps) {
  const { goBack } = useNavigation();
  const { page, isMissing, inOtherFolio, merged, show } = useShownHolding(holdings);
  const shown = isMissing ? undefined : holdings[page];
  // The next neighbour is drawn once the page has turned, not while it turns, and at first once the page is complete.
  const settled = useDeferredValue(page);
  const isComplete = useIsComplete(shown);
  const isDrawn = (index: number) => index === page || (isComplete && Math.abs(index - settled) < 2);
  const isinCodes = useMemo(() => [...new Set(holdings.flatMap(({ product }) => product?.isinCode ?? []))], [holdings]);
  // The same ones each time, so that a turn leaves them alone.
  const blanks = useMemo(() => holdings.map((one) => <View key={keyOf(one)} style={styles.page} />), [holdings]);
  const openers = useMemo(() => holdings.map((_, index) => () => show(index)), [holdings, show]);
  const shownKey = shown && `${productIdOf(shown)}/${folioOf(shown)}`;
  useEffect(() => {
    if (!shown) return;
    const extraInfo = { label: 'DashboardInvestmentDeatils', ...getExtraInfo(shown) };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
  }, [shownKey]);
  if (isMissing) {
    return (
      <>
        <Bar />
        {isReading ? (
          <Waiting />
        ) : (
          <HoldingNotFound
            isElsewhere={inOtherFolio >= 0}
            merged={holdings[merged]?.product}
            onPress={() => show(merged < 0 ? Math.max(0, inOtherFolio) : merged)}
          />
        )}
      </>
    );
  }
  return (
    <>
      <Header
        elevated={false}
        onBackPress={goBack}
        rightViews={<PageNumber count={holdings.length} page={page} />}
        showBackbutton
        title="Fund Details"
      />
      <Pager onPage={show} page={page} style={styles.pager}>
        {holdings.map((holding, index) =>
          isDrawn(index) ? (
            <View key={keyOf(holding)} style={styles.page}>
              <HoldingPage
                holding={holding}
                isShown={index === page}
                onLeft={openers[index - 1]}
                onRight={openers[index + 1]}
                userInvestedIsinCodes={isinCodes}
              />
            </View>
          ) : (
            blanks[index]
          ),
        )}
      </Pager>
      {shown ? <HoldingBar holding={shown} key={shownKey} /> : null}
    </>
  );
}

const Waiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar" style={HOLDING_STYLES.padded}>
    <HoldingHeaderWaiting />
    <FolioCard info={undefined} />
  </View>
);

/** Every holding on a page of its own, beginning with the one that was asked for. */
export default function InvestmentDetailsScreenV3() {
  const { navigate } = useNavigation();
  const query = useGetInvestmentTransactionsV2Query({ fetchPolicy: 'cache-and-network' });
  return (
    <Page>
      <QueryView
        failure="page"
        header={<Bar />}
        pick={(data) => data.investmentTransactionsV2?.investmentTransactions}
        query={query}
        waiting={
          <>
            <Bar />
            <Waiting />
          </>
        }
      >
        {(holdings) =>
          holdings.length > 0 ? (
            <Holdings holdings={holdings} isReading={query.loading} />
          ) : (
            <>
              <Bar />
              <DashboardTabEmptyStateComponent
                onInvestNowButtonPress={() => navigate(RouteNames.TOP_PERFORMING_FUNDS_SCREEN)}
              />
            </>
          )
        }
      </QueryView>
    </Page>
  );
}
