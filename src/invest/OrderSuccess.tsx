import { NetworkStatus } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GetPendingActionsDocument, useGetPendingActionsQuery } from '@/api/documents/account.generated';
import { GetInvestmentTransactionsV2Document } from '@/api/documents/transactions.generated';
import { useOnReturn } from '@/api/onReturn';
import { policyAfterPrefetch, refetchQueries } from '@/api/prefetch';
import { navigateToCreateMandate } from '@/app/destinations/openers';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { countFlowScreens, leaveFlow, noteFlowEnded } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { InvestmentType, PendingActions } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { isSIP } from '@/services/fundUtils';
import { pause } from '@/services/sessionSpan';
import { TextView } from '@/ui/kit';
import { Spinner } from '@/ui/kit/Spinner';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { PURCHASE_FORMS } from './beforePayment/purchaseFlow';
import { useGetOrderHistoryQuery } from './documents.generated';
import { ORDER_PLACED } from './payment/interruptedPayments';
import { renewOrderCount } from './renewOrders';

export interface OrderPlacedParams {
  investmentType?: InvestmentType;
  isVirtualInvestment?: boolean | 0 | 1;
}

/** If the next step is still loading after this time, NEXT opens the list of orders. */
const LONGEST_WAIT_MS = 2000;
const RATING_DELAY_MS = 2000;
const CIRCLE = 24;

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  steps: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    rowGap: DIMENS.largeMargin,
    marginTop: DIMENS.margin,
    marginBottom: DIMENS.largeMargin,
  },
  step: { width: '50%', alignItems: 'center', paddingHorizontal: DIMENS.mediumPadding, gap: DIMENS.mediumMargin },
  circle: { width: CIRCLE, height: CIRCLE, borderRadius: CIRCLE / 2, alignItems: 'center', justifyContent: 'center' },
  heading: { textAlign: 'center', marginTop: DIMENS.margin40 },
  busy: { marginRight: DIMENS.mediumMargin },
});

interface PendingSteps {
  kyc: boolean;
  /** Only a SIP needs a mandate. */
  mandate: boolean;
  profile: boolean;
}

/** What the investor still has to do, in the order in which it is shown. */
function stepsOf({ kyc, mandate, profile }: PendingSteps) {
  return [
    kyc && {
      number: '1',
      title: 'Complete your KYC',
      text: 'RBI mandates a KYC verification to process your transaction.',
    },
    mandate && {
      number: kyc ? '2' : '1',
      title: 'Set up a mandate',
      text: 'To ensure your monthly SIP to automate and hasslefree',
    },
    profile && {
      number: '1',
      title: 'Complete your profile information',
      text: 'Complete your missing profile information to kickstart investments in mutual funds.',
    },
  ].filter((step) => step !== false);
}

function Steps({ pending }: { pending: PendingSteps }) {
  const theme = useTheme();
  const steps = stepsOf(pending);
  if (steps.length === 0) return null;
  return (
    <>
      <TextView accessibilityRole="header" style={styles.heading} type={TextType.Headline3}>
        Next Steps
      </TextView>
      <View style={styles.steps}>
        {steps.map(({ number, title, text }) => (
          <View key={title} style={styles.step}>
            <View style={[styles.circle, { backgroundColor: theme[Color.Text1] }]}>
              <TextView color={Color.ContrastText} type={TextType.Action}>
                {number}
              </TextView>
            </View>
            <TextView style={styles.text} type={TextType.Headline4}>
              {title}
            </TextView>
            <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
              {text}
            </TextView>
          </View>
        ))}
      </View>
    </>
  );
}

/** A first order is a good moment to ask for a rating. The question may appear on the next screen. */
function useRatingPrompt(orders: number) {
  useEffect(() => {
    if (orders < InAppRatingUtils.constants.ORDER_TRIGGER_COUNT) return;
    const trigger = {
      category: InAppRatingUtils.constants.CATEGORIES.MUTUAL_FUNDS,
      page: 'Payment completion',
      triggerPoint: '1st payment completion on Vontra',
    };
    void pause(RATING_DELAY_MS).then(() => InAppRatingUtils.showRatingBottomSheet(trigger));
  }, [orders]);
}

/** Refetches what the new order changes, so that every screen opened from here is up to date. */
function useOrders(isReal: boolean) {
  const client = useApolloClient();
  const { data, loading, error } = useGetOrderHistoryQuery({ fetchPolicy: 'network-only', skip: !isReal });
  useEffect(() => {
    if (!isReal) return;
    refetchQueries(client, [GetInvestmentTransactionsV2Document]);
    renewOrderCount(client);
  }, [client, isReal]);
  useEffect(() => {
    // The cached history lacks the new order. It is removed, so that no screen shows it as complete.
    if (error) client.cache.evict({ id: 'ROOT_QUERY', fieldName: 'orderHistory' });
  }, [client, error]);
  return { isLoading: loading, count: loading ? 0 : (data?.orderHistory.length ?? 0) };
}

/**
 * The practice portfolio may not be open yet. This page and the purchase form are closed, so that the back button does
 * not return to them.
 */
function openPractice(navigation: Navigation, redirectRoute?: 'ORDERS'): void {
  leaveFlow(navigation, PURCHASE_FORMS, RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE, {
    redirectRoute,
    refreshData: true,
  });
}

function openNext(navigation: Navigation, isPractice: boolean, pending: PendingSteps, isSip: boolean): void {
  if (isPractice) openPractice(navigation, 'ORDERS');
  else if (pending.kyc) navigation.navigate(RouteNames.KYC_HOME_ROUTE);
  else if (pending.profile) navigation.navigate(RouteNames.KYC_ADDITIONAL_DETAILS_ROUTE);
  else if (pending.mandate && isSip) navigateToCreateMandate(navigation);
  else leaveFlow(navigation, PURCHASE_FORMS, RouteNames.MAIN_ROUTE, { path: 'Orders' });
}

/** Remembers a press that comes while the next step is still loading, and acts on it afterwards. */
function usePressAfterWaiting(isWaiting: boolean, onPress: () => void) {
  const [isPressed, setPressed] = useState(false);
  useEffect(() => {
    if (!isPressed || isWaiting) return;
    setPressed(false);
    onPress();
  }, [isPressed, isWaiting]);
  return { isPending: isPressed && isWaiting, press: () => setPressed(true) };
}

/** Confirms an order and leads to the next step that it needs. */
export default function OrderSuccess() {
  const navigation = useNavigation();
  const { investmentType, isVirtualInvestment } = useParams<'ORDER_PLACED_ROUTE'>();
  const isPractice = Boolean(isVirtualInvestment);
  useEffect(() => noteFlowEnded(PURCHASE_FORMS), []);
  const [fetchPolicy] = useState(() => policyAfterPrefetch(GetPendingActionsDocument, {}));
  const { data, loading, networkStatus, refetch } = useGetPendingActionsQuery({ fetchPolicy, skip: isPractice });
  // The order may add a step. The cached ones are not shown before it is known, since it would move them.
  const areStepsKnown = networkStatus !== NetworkStatus.loading;
  // The user may have completed one of the steps.
  useOnReturn(() => !isPractice && refetch());
  const orders = useOrders(!isPractice);
  const isLate = useIsSlow(true, LONGEST_WAIT_MS);
  const isWaiting = (loading || orders.isLoading) && !isLate;
  useRatingPrompt(orders.count);
  useBackButton(() => {
    // The press may have been meant for the payment page, so the user may not have read this one.
    if (!isPractice && !isLate) toast.show({ text: ORDER_PLACED, type: 'success' });
    if (isPractice) openPractice(navigation);
    // Closes at most this page and the purchase form: below them may be a half-filled form that the user left by a
    // link.
    else navigation.pop(Math.min(countFlowScreens(navigation, PURCHASE_FORMS), 2));
    return true;
  });

  const isPending = (action: PendingActions) => data?.pendingActions?.includes(action) ?? false;
  const pending = {
    kyc: isPending(PendingActions.KYC),
    mandate: isPending(PendingActions.MANDATE_DIRECT) && investmentType !== InvestmentType.LUMPSUM_MF,
    profile: isPending(PendingActions.KYC_ADDITIONAL_INFO_PENDING),
  };
  const next = usePressAfterWaiting(isWaiting, () => openNext(navigation, isPractice, pending, isSIP(investmentType)));
  return (
    <ResultPage
      atTop={pending.kyc || pending.mandate}
      is="done"
      title="Order placed successfully"
      titleType={TextType.Headline2}
      ways={[
        {
          label: 'NEXT',
          leftView: next.isPending ? <Spinner color={Color.CtaText1} style={styles.busy} /> : undefined,
          onPress: next.press,
          trackingData: { extraInfo: { label: 'Next' } },
        },
      ]}
    >
      {isPractice || !areStepsKnown ? null : <Steps pending={pending} />}
    </ResultPage>
  );
}
