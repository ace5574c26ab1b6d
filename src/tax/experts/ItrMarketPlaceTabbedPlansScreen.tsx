import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { RouteNames } from '@/names/routes';
import { DIMENS } from '@/ui/theme/dimens';
import { QueryView } from '@/ui/widgets/QueryView';
import { TabPages } from '@/ui/widgets/TabPages';
import { FetchMarketplacePricingDocument, useGetItrMarketPlaceV2Query } from '../documents.generated';
import { TaxPage } from '../TaxPage';
import { CallbackBar } from './CallbackBar';
import { ItrMarketPlanBottomSheet } from './ItrMarketPlanBottomSheet';
import { ItrMarketPlanCardV2 } from './ItrMarketPlanCardV2';
import {
  getQueryParamsForWebView,
  type MarketPlan,
  type Marketplace,
  type PlanPrice,
  type PlanTab,
  pricesFrom,
  productsOf,
} from './marketplace';

export interface ItrMarketPlacePlansParams {
  marketPlaceId?: number | string;
  planTabId?: number | string;
  /** Position of a tab of the first marketplace, for links and cards without a `marketPlaceId`. */
  index?: number | string;
  title?: string;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  list: { paddingHorizontal: DIMENS.padding, paddingBottom: DIMENS.padding },
});

const NO_COHORTS = { Tans: [], PayrollPartners: [], AgeGroups: [], CustomerCohorts: [] };

interface PlansProps {
  plans: readonly MarketPlan[];
  priceOf: (plan: MarketPlan) => PlanPrice | undefined;
  onKnowMore: (plan: MarketPlan) => void;
  onBuy: (plan: MarketPlan) => void;
}

const Plans = ({ plans, priceOf, onKnowMore, onBuy }: PlansProps) => (
  <FlatList
    contentContainerStyle={styles.list}
    data={plans}
    keyExtractor={({ id }) => String(id)}
    renderItem={({ item }) => (
      <ItrMarketPlanCardV2
        buyNowPressed={() => onBuy(item)}
        cardData={item}
        knowMorePressed={() => onKnowMore(item)}
        price={priceOf(item)}
      />
    )}
    showsVerticalScrollIndicator={false}
    style={styles.page}
  />
);

/** The tab to open first: by its id, or else by its position. */
function firstTab(planTabs: readonly PlanTab[], { planTabId, index }: ItrMarketPlacePlansParams): number {
  const byId = planTabs.findIndex((tab) => Number(tab.planTabId) === Number(planTabId));
  return planTabs[byId] ? byId : planTabs[Number(index)] ? Number(index) : 0;
}

function TabbedPlans({ marketplace }: { marketplace: Marketplace }) {
  const navigation = useNavigation();
  const params = useParams<'ITR_MARKET_PLACE_PLANS_ROUTE'>();
  const { marketPlaceId } = marketplace;
  const planTabs = marketplace.planTabs.filter((one) => one !== null);
  const [tab, setTab] = useState(() => firstTab(planTabs, params));
  const [shown, setShown] = useState<MarketPlan>();
  const [isOpen, setOpen] = useState(false);

  const client = useApolloClient();
  const pricing = useLatestResponse(async (products: string[]) => {
    const variables = { couponData: { products, couponParams: NO_COHORTS, defaultCouponApplied: false } };
    const { data } = await client.mutate({ mutation: FetchMarketplacePricingDocument, variables });
    // Without prices the plans are still shown.
    return data?.marketplacePricing?.data ?? [];
  });
  const products = productsOf(planTabs);
  const loadPrices = () => void pricing.load(products);
  useEffect(loadPrices, [products.join()]);

  const buy = (plan: MarketPlan) => {
    setOpen(false);
    const { pageTitle: title, purchaseUrl: uri } = plan.purchageOption;
    const queryParams = getQueryParamsForWebView(marketPlaceId, plan.id);
    navigation.push(RouteNames.ITR_WEB_VIEW, { title, uri, queryParams });
  };
  const showDetails = (plan: MarketPlan) => {
    setShown(plan);
    setOpen(true);
  };
  return (
    <QueryView failure="page" onRetry={loadPrices} query={pricing}>
      {(prices) => {
        const plansOf = (plans: readonly MarketPlan[]) => (
          <Plans onBuy={buy} onKnowMore={showDetails} plans={plans} priceOf={pricesFrom(prices)} />
        );
        const [only] = planTabs;
        return (
          <>
            <View style={styles.page}>
              {planTabs.length > 1 ? (
                <TabPages
                  onTab={setTab}
                  pages={planTabs.map(({ title, plans }) => ({ title, content: plansOf(plans) }))}
                  tab={tab}
                />
              ) : (
                only && plansOf(only.plans)
              )}
            </View>
            <CallbackBar />
            {shown ? (
              <ItrMarketPlanBottomSheet
                isOpen={isOpen}
                onClose={() => setOpen(false)}
                onPurchasePress={() => buy(shown)}
                plan={shown}
                tab={planTabs[tab]?.title}
              />
            ) : null}
          </>
        );
      }}
    </QueryView>
  );
}

/** The plans of one marketplace with their prices. */
export default function ItrMarketPlaceTabbedPlansScreen() {
  const { marketPlaceId } = useParams<'ITR_MARKET_PLACE_PLANS_ROUTE'>();
  const query = useGetItrMarketPlaceV2Query({ fetchPolicy: 'cache-and-network' });
  const all = query.data?.itrMarketPlaceV2;
  const isWanted = (one: Marketplace) => Number(one.marketPlaceId) === Number(marketPlaceId);
  const wanted = marketPlaceId === undefined ? all?.[0] : all?.find(isWanted);
  return (
    <TaxPage title={wanted?.header?.title}>
      <QueryView failure="page" missing="These plans are not offered any more." pick={() => wanted} query={query}>
        {(marketplace) => <TabbedPlans key={marketplace.marketPlaceId} marketplace={marketplace} />}
      </QueryView>
    </TaxPage>
  );
}
