import { useApolloClient } from '@apollo/client/react';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetFundDetailForTheUserQuery } from '@/api/documents/products.generated';
import { useGetOrderTrackingDetailsQuery } from '@/api/documents/transactions.generated';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withDate, withFolio, withKind, withSum } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useStayCheck } from '@/app/navigation/useStayCheck';
import { useConfirmSheet } from '@/app/useConfirmSheet';
import { RegularPlanSheet } from '@/funds/page/RegularPlanSheet';
import { useCart } from '@/invest/CartContext';
import { GetOrderHistoryDocument, type GetOrderHistoryQuery } from '@/invest/documents.generated';
import { investClickHandlerFund } from '@/invest/openInvestScreen';
import { isBeingConfirmed } from '@/invest/payment/tries';
import { Color } from '@/names/colors';
import { OrderStatus } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { OrderType, UseCase } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { usePendingActions } from '@/portfolio/usePendingActions';
import { recordEvent, recordPress } from '@/services/analytics';
import { getInvestmentType, getOrderType, getStatusSecondaryColor } from '@/services/orderStatus';
import { Button, Divider, Header, Icon, TextView, Touchable } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { FundCard02, type FundCard02Props } from '@/ui/widgets/FundCard02';
import { OnItsWaySheet } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { LoadingPlaceholder } from '@/ui/widgets/Placeholder';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { PullToRefresh } from '@/ui/widgets/PullToRefresh';
import { QueryView } from '@/ui/widgets/QueryView';
import { useDistinctFolio } from '../useDistinctFolio';
import { OrderCancellationSheet } from './OrderCancellationSheet';
import { OrderAmount, OrderFacts, OrderFactsWaiting } from './OrderFacts';
import { OrderStatusTag } from './OrderStatusTag';
import { type OrderAction, OrderTracker } from './OrderTracker';
import { getOrderHistoryData, nameOf, type OrderListItem } from './orderList';
import { canShowCancelActions, fromList, isRedemption, isTooLateToCancel, type TrackedOrder } from './orderTracking';
import { SetupMandateCard } from './SetupMandateCard';
import { useOrderCancellation } from './useOrderCancellation';

export interface OrderTrackingParams {
  /** The id of the fund; a string if it comes from a link. */
  productId: number | string;
  /** The id of the ordered item. */
  externalId: string;
}

const CONFIRMING =
  'We are still confirming your payment for the same fund and amount. Please wait for its outcome before you pay.';
const TOO_LATE = 'An order can be cancelled until three days before its debit. It is too late for this one.';

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', height: 56, paddingLeft: DIMENS.padding, gap: DIMENS.margin },
  menu: { marginLeft: 'auto' },
  fund: { marginHorizontal: DIMENS.margin, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  panel: {
    flexGrow: 1,
    marginTop: DIMENS.marginMedium,
    borderTopLeftRadius: DIMENS.radius16,
    borderTopRightRadius: DIMENS.radius16,
    paddingBottom: DIMENS.padding,
  },
  history: { padding: DIMENS.padding },
  unknown: { paddingHorizontal: DIMENS.padding },
  note: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding },
});

/** Repeats the order, and runs the actions that the steps of its history offer. */
function useOrderActions(order: TrackedOrder, externalId: string, fundId: string, isKycPending: boolean) {
  const navigation = useNavigation();
  const cart = useCart();
  const stayCheck = useStayCheck();
  const { data: fundDetail, refetch } = useGetFundDetailForTheUserQuery({
    variables: { fundId },
    fetchPolicy: 'cache-and-network',
  });
  const errorToast = useErrorToast();
  const [isSwitching, setSwitching] = useState(false);
  const fund = fundDetail?.investmentProducts;

  const placeOrder = async () => {
    if (isRedemption(order)) {
      // To sell again, the user starts from what is left of the holding.
      const params = { productId: fundId, folioNumber: order.folioNumber ?? undefined };
      return navigation.navigate(RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3, params);
    }
    // The user may press before the fund is loaded.
    const hasStayed = stayCheck();
    const detail = fundDetail ?? (await refetch().catch(console.debug))?.data;
    if (!hasStayed()) return;
    if (!detail?.investmentProducts) {
      return errorToast.show({ text: 'Could not load the fund. Please try again.', duration: 5000 });
    }
    errorToast.dismiss();
    if (detail.investmentProducts.purchaseMode === UseCase.REGULAR) return setSwitching(true);
    const type = getInvestmentType(order.orderItemType);
    investClickHandlerFund(cart, detail, type, order.orderAmount ?? 0, navigation);
  };

  const orderInfo = {
    fundName: fund?.fundName,
    amount: order.orderAmount,
    type: getOrderType(order.orderItemType, !order.processingDate),
  };
  const act = ({ label, taskType, url }: OrderAction) => {
    if (!taskType) return;
    const status = isKycPending ? OrderStatus.KYC_PENDING : order.simplifiedOrderItemStatus;
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label, ...orderInfo, status } });
    if (taskType === 'KYC') navigation.navigate(RouteNames.KYC_HOME_ROUTE);
    else if (taskType === 'PLACE_ORDER') void placeOrder();
    else if (taskType === 'BANK_DETAILS') navigation.navigate(RouteNames.BANK_AND_MANDATE_DETAILS_ROUTE);
    else if (taskType === 'PAYMENT' && url) {
      const itemType = getInvestmentType(order.orderItemType);
      // The server shows an order as unpaid until it knows of the payment.
      if (isBeingConfirmed({ itemType, productId: Number(fundId), amount: order.orderAmount })) {
        return errorToast.show({ text: CONFIRMING, duration: 5000 });
      }
      navigation.navigate(RouteNames.WEB_SCREEN, {
        title: 'Complete Payment',
        uri: url,
        paying: {
          name: withSum(withKind(fund?.fundName, itemType), order.orderAmount) ?? 'Your order',
          of: 'order',
          id: externalId,
        },
      });
    }
  };
  return { fund, orderInfo, placeOrder, act, isSwitching, closeSwitch: () => setSwitching(false) };
}

interface OrderPageProps {
  /** Until the query has answered, this contains only what the list of orders knows. */
  order: TrackedOrder;
  query: ReturnType<typeof useGetOrderTrackingDetailsQuery>;
  externalId: string;
  fundId: string;
  /** Name and logo from the list of orders. */
  fundPreview: FundCard02Props['known'];
}

function OrderPage({ order, query, externalId, fundId, fundPreview }: OrderPageProps) {
  const theme = useTheme();
  const { goBack } = useNavigation();
  const { isPending } = usePendingActions();
  const isKycPending = isPending('KYC');
  const actions = useOrderActions(order, externalId, fundId, isKycPending);
  const { fund } = actions;
  // Closes if the order can't be cancelled any more.
  const [isAsking, setAsking] = useConfirmSheet(canShowCancelActions(order));
  const reload = () => query.refetch().catch(console.debug);
  const isLoaded = Boolean(query.data?.orderTrackingDetails);
  const place = { productId: fundId, folioNumber: order.folioNumber };
  const folio = useDistinctFolio(isLoaded && canShowCancelActions(order) ? place : undefined);
  const name = withSum(withFolio(fundPreview?.name ?? fund?.fundName, folio), order.orderAmount);
  // The user may have bought the same without a schedule, so the message includes the date.
  const { stage, cancel } = useOrderCancellation(externalId, withDate(name, 'scheduled for', order.processingDate));

  const { simplifiedOrderItemStatus: status, simplifiedOrderItemState: state } = order;
  const head = getStatusSecondaryColor(state);
  const isRepeatable = isLoaded && status === OrderStatus.ORDER_COMPLETE && !isRedemption(order) && !fund?.nfo;
  return (
    <Page style={{ backgroundColor: theme[head], borderBottomColor: theme[Color.BG] }}>
      <AppStatusBar color={head} />
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<PullToRefresh onRefresh={reload} />}
        showsVerticalScrollIndicator={false}
        style={styles.page}
      >
        <View style={styles.bar}>
          <Touchable accessibilityLabel="Back" hitSlop={12} onPress={goBack}>
            <Icon name="back" type="highlight" />
          </Touchable>
          <OrderStatusTag
            isHead
            isKycPending={isKycPending}
            isScheduled={order.scheduledOrder ?? false}
            state={state}
            status={status}
          />
          {isLoaded && canShowCancelActions(order) ? (
            <View style={styles.menu}>
              <PopupMenu
                accessibilityLabel="Menu"
                onOpen={() => recordPress({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'Menu' } })}
                options={[
                  {
                    label: 'Cancel Order',
                    icon: 'prohibit',
                    onPress() {
                      const extraInfo = { label: 'Cancel order', fundName: fund?.fundName, productId: fund?.productId };
                      recordPress({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo });
                      setAsking(true);
                    },
                  },
                ]}
              >
                <Icon name="menu-vertical" type="highlight" />
              </PopupMenu>
            </View>
          ) : null}
        </View>
        <View style={[styles.fund, { backgroundColor: theme[Color.BG], paddingHorizontal: DIMENS.paddingMedium }]}>
          <FundCard02 id={fundId} key={fundId} known={fundPreview} />
        </View>
        <View style={[styles.panel, { backgroundColor: theme[Color.BG] }]}>
          <OrderAmount isLoaded={isLoaded} order={order} />
          <Divider />
          <QueryView pick={(data) => data.orderTrackingDetails} query={query} waiting={<OrderFactsWaiting />}>
            {(whole) => (
              <>
                <OrderFacts order={whole} />
                {isTooLateToCancel(whole) ? (
                  <TextView color={Color.Text3} style={styles.note} type={TextType.Body3}>
                    {TOO_LATE}
                  </TextView>
                ) : null}
                {whole.history ? (
                  <>
                    <Divider />
                    <View style={styles.history}>
                      <OrderTracker history={whole.history} onActionClicked={actions.act} />
                    </View>
                  </>
                ) : null}
              </>
            )}
          </QueryView>
          {order.orderItemType === OrderType.SIP_MF_ORDER_ITEM && isPending('MANDATE_DIRECT') ? (
            <SetupMandateCard />
          ) : null}
        </View>
      </ScrollView>
      {isRepeatable ? (
        <FootBar>
          <Button
            label="Repeat Order"
            onPress={() => void actions.placeOrder()}
            style={{ margin: 0 }}
            trackingData={{ extraInfo: { ...actions.orderInfo } }}
          />
        </FootBar>
      ) : null}
      <OrderCancellationSheet
        folio={folio}
        fundData={fund}
        onCancelOrder={() => {
          setAsking(false);
          void cancel();
        }}
        onClose={() => setAsking(false)}
        order={order}
        visible={isAsking}
      />
      <OnItsWaySheet checking="Checking your order" sending="Cancelling Order..." stage={stage} />
      <RegularPlanSheet
        alternateProductId={fund?.alternateProductId}
        onClose={actions.closeSwitch}
        open={actions.isSwitching}
      />
    </Page>
  );
}

/** The order from the cached list of orders, which is shown until the query has answered. */
function useListedOrder(externalId: string): OrderListItem | undefined {
  const { cache } = useApolloClient();
  return useMemo(() => {
    const answer = cache.readQuery<GetOrderHistoryQuery>({ query: GetOrderHistoryDocument });
    return getOrderHistoryData(answer ?? undefined).find((order) => order.externalId === externalId);
  }, [cache, externalId]);
}

/** Tracks one ordered fund: its status, details, history and required actions. */
export default function OrderTrackingScreen() {
  const { productId, externalId } = useParams<'ORDER_TRACKING_ROUTE'>();
  const query = useGetOrderTrackingDetailsQuery({ variables: { externalId }, fetchPolicy: 'cache-and-network' });
  const { goBack } = useNavigation();
  const listed = useListedOrder(externalId);
  const fundPreview = useMemo(() => listed && nameOf(listed), [listed]);
  const header = <Header elevated={false} onBackPress={goBack} showBackbutton />;
  return (
    <QueryView
      failure="page"
      header={header}
      missing="We could not find this order among yours."
      pick={(data) => data.orderTrackingDetails}
      query={{ ...query, data: query.data ?? (listed && { orderTrackingDetails: fromList(listed) }) }}
      waiting={
        <Page>
          {header}
          <View style={styles.unknown}>
            <LoadingPlaceholder />
          </View>
          <OrderFactsWaiting />
        </Page>
      }
    >
      {(order) => (
        // The order's own fund id is more reliable than that of the link.
        <OrderPage
          externalId={externalId}
          fundId={String(order.fundId ?? productId)}
          fundPreview={fundPreview}
          order={order}
          query={query}
        />
      )}
    </QueryView>
  );
}
