import type { FetchMarketplacePricingMutation, ItrMarketPlaceFieldsFragment } from '../documents.generated';

export type Marketplace = ItrMarketPlaceFieldsFragment;
export type PlanTab = NonNullable<Marketplace['planTabs'][number]>;
export type MarketPlan = PlanTab['plans'][number];

export interface PlanPrice {
  listPrice: number;
  discountedPrice: number;
  /** What the buyer saves, in whole percent. */
  discountPercentage: number;
}

/** Prices are requested by the path of each plan's page, without the leading slash. */
const productOf = ({ purchageOption }: MarketPlan) => purchageOption.purchaseUrl.slice(1);

export const productsOf = (planTabs: readonly PlanTab[]) => planTabs.flatMap(({ plans }) => plans.map(productOf));

/** In the response, the last two characters of that path are missing. */
const priceName = (plan: MarketPlan) => productOf(plan).slice(0, -2);

type Prices = NonNullable<FetchMarketplacePricingMutation['marketplacePricing']>['data'];

/** Returns the price of a plan, or undefined if the response has none. */
export function pricesFrom(data: Prices): (plan: MarketPlan) => PlanPrice | undefined {
  return (plan) => {
    const price = data?.find(({ externalId }) => externalId === priceName(plan))?.Pricing;
    // The server may send only one of the two, such as for a plan without a discount.
    const listPrice = price?.listPrice ?? price?.discountedPrice;
    const discountedPrice = price?.discountedPrice ?? listPrice;
    if (typeof listPrice !== 'number' || typeof discountedPrice !== 'number') return undefined;
    const discountPercentage = listPrice > 0 ? Math.round((100 * (listPrice - discountedPrice)) / listPrice) : 0;
    return { listPrice, discountedPrice, discountPercentage };
  };
}

const LIVE_FILING_TERMS: Record<number, string> = {
  1: 'Salary_or_Rental_Income',
  2: 'capitalgain',
  3: 'nri',
  4: 'presumptive',
};
const SOURCES: Record<number, string> = {
  1: 'vontra-taxcenter-live-filing',
  2: 'vontra-taxcenter-assisted',
  3: 'vontra-taxcenter-taxsaving',
};

/** Tells the purchase page from which marketplace and plan the user comes. */
export function getQueryParamsForWebView(marketPlaceId: number, planId: number) {
  const utm_source = SOURCES[marketPlaceId] ?? '';
  const term = Number(marketPlaceId) === 1 ? (LIVE_FILING_TERMS[planId] ?? '') : String(planId);
  return {
    utm_source,
    utm_medium: 'vontra',
    utm_campaign: 'itr-product-display',
    utm_term: utm_source && term,
  };
}
