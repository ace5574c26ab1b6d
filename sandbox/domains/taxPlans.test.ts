import { expect, it } from 'vitest';
import { askAs, testSandbox } from '../testSandbox';

const sandbox = testSandbox();

const ENTITY = { index: 0, finYear: 2022 };
const PRICES = `
  query ($entity: ItrEntity!) { allItrPlans(entity: $entity) { name pricingInfo { planAmount totalAmount } } }`;
const CHARGED = `
  mutation ($entity: ItrEntity!) {
    itrPricing(entity: $entity, couponData: { coupon: "", defaultCouponApplied: true }) {
      data { Pricing { listPrice discountedPrice } }
    }
  }`;

it('charges the listed price of the plan that fits the return', async () => {
  const ask = await askAs(sandbox, 'nina');
  const { allItrPlans } = await ask(PRICES, { entity: ENTITY });
  const chargedAs = async () => {
    const { itrPricing } = await ask(CHARGED, { entity: ENTITY });
    const { listPrice, discountedPrice } = itrPricing.data[0].Pricing;
    const found = allItrPlans.find(({ pricingInfo }: { pricingInfo: { planAmount: number; totalAmount: number } }) => {
      return pricingInfo.planAmount === listPrice && pricingInfo.totalAmount === Math.floor(discountedPrice);
    });
    return found?.name;
  };
  expect(await chargedAs()).toBe('Basic Tax Saver Plan');
  const dates = { dateOfPurchase: '10/01/2021', dateOfSale: '10/09/2022' };
  const sell = (share: object) => sandbox.ask('enterReturn', { person: 'nina', records: [['updateShare', { share }]] });
  // The user may have left the form of the sale after the dates.
  await sell(dates);
  expect(await chargedAs()).toBe('Basic Tax Saver Plan');
  await sell({ ...dates, totalSalePrice: '200000' });
  expect(await chargedAs()).toBe('Capital Gains Plan');
});
