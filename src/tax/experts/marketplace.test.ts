import { expect, it } from 'vitest';
import { getQueryParamsForWebView, type MarketPlan, pricesFrom } from './marketplace';

it.each([
  [1, 1, 'vontra-taxcenter-live-filing', 'Salary_or_Rental_Income'],
  [1, 5, 'vontra-taxcenter-live-filing', ''],
  [2, 5, 'vontra-taxcenter-assisted', '5'],
  [9, 5, '', ''],
])('marketplace %i, plan %i', (marketplace, plan, utm_source, utm_term) => {
  expect(getQueryParamsForWebView(marketplace, plan)).toMatchObject({ utm_source, utm_term });
});

it('finds the price of a plan by its page', () => {
  const plan = (purchaseUrl: string) => ({ purchageOption: { pageTitle: '', purchaseUrl } }) as MarketPlan;
  const priced = { totalAmount: 0, tax: 0, couponError: null, planAmount: 0 };
  const prices = pricesFrom([
    { externalId: 'live-1', Pricing: { ...priced, listPrice: 1999, discountedPrice: 1499 }, Coupons: null },
    { externalId: 'live-3', Pricing: { ...priced, listPrice: 999, discountedPrice: null }, Coupons: null },
  ]);
  expect(prices(plan('/live-1/p'))).toEqual({ listPrice: 1999, discountedPrice: 1499, discountPercentage: 25 });
  expect(prices(plan('/live-2/p'))).toBeUndefined();
  expect(prices(plan('/live-3/p'))).toEqual({ listPrice: 999, discountedPrice: 999, discountPercentage: 0 });
});
