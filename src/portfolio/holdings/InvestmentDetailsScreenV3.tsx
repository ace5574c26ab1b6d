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

/**
 * The holding on view. It is identified by folio and fund, since its position in the list may change with newer data.
 */
function useShownHolding(holdings: readonly Holding[]) {
  const { productId, folioNumber } = useParams<'DASHBOARD_INVESTMENT_DETAILS_V3'>();
  const [shown, setShown] = useState<Place>({ productId, folioNumber });
  const [requested, setRequested] = useState<Place>({ productId, folioNumber });
  // Another holding was requested while this screen was open.
  if (requested.productId !== productId || requested.folioNumber !== folioNumber) {
    setRequested({ productId, folioNumber });
    setShown({ productId, folioNumber });
  }
  const found = holdings.findIndex(
    (holding) =>
      productIdOf(holding) === String(shown.productId) && [undefined, folioOf(holding)].includes(shown.folioNumber),
  );
  const page = Math.max(0, found);
  // The link is old, or the last units were sold meanwhile. Another fund must not be shown unless the user asks for it.
  const isMissing = found < 0 && shown.productId !== undefined;
  /** Index of the same fund in another folio. */
  const inOtherFolio = holdings.findIndex((holding) => productIdOf(holding) === String(shown.productId));
  /** Index of a merged fund in this folio, which may contain the requested units. */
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

/** True once the details of the first holding on view are loaded and all animations have ended. */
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
  /** The user holds the same fund in another folio. */
  isElsewhere: boolean;
  /** A fund in this folio that has taken over another one. */
  merged: Holding['product'];
  onPress: () => void;
}

/** The folio was sold completely, or a mail to another user was opened here. The text fits both. */
function HoldingNotFound({ isElsewhere, merged, onPress }: HoldingNotFoundProps) {
  const { formerName, name } = merged ?? {};
  return (
    <EmptyState
      action={{ label: merged ? 'See the new fund' : 'See my other funds', onPress }}
      drawing="no-holdings"
      text={
        merged
          ? `${formerName ?? 'A fund of this folio'} was merged into ${name ?? 'another one'}. Your units are there.`
          : undefined
      }
      title={isElsewhere ? 'You hold nothing in this folio' : 'You do not hold this fund'}
    />
  );
}

interface HoldingsProps {
  holdings: readonly Holding[];
  /** Newer data are being loaded. */
  isReading: boolean;
}

function Holdings({ holdings, isReading }: HoldingsProps) {
  const { goBack } = useNavigation();
  const { page, isMissing, inOtherFolio, merged, show } = useShownHolding(holdings);
  const shown = isMissing ? undefined : holdings[page];
  // The next neighbour is rendered after the page has turned, not during the animation. The first neighbours wait until
  // the page is complete.
  const settled = useDeferredValue(page);
  const isComplete = useIsComplete(shown);
  const isDrawn = (index: number) => index === page || (isComplete && Math.abs(index - settled) < 2);
  const isinCodes = useMemo(() => [...new Set(holdings.flatMap(({ product }) => product?.isinCode ?? []))], [holdings]);
  // The same elements each time, so that turning the page does not re-render them.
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

/** Every holding on its own page, starting with the requested one. */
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
