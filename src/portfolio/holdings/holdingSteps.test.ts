import { expect, test } from 'vitest';
import { RouteNames } from '@/names/routes';
import type { Holding } from '../fundTags';
import { fromV2ResponseStructureToV1, investMoreStep, redeemStep, sipsDestination } from './holdingSteps';

test.each<[Partial<Holding>, boolean, string, string]>([
  [{ partialOnboarded: true, sipSwitchInProgress: true }, true, 'unavailable', 'unavailable'],
  [{ sipSwitchInProgress: true }, false, 'switchStatus', 'switchStatus'],
  [{ purchaseMode: 'REGULAR', sipsCount: 2 }, true, 'switch', 'switch'],
  [{ purchaseMode: 'REGULAR', sipsCount: 2 }, false, 'fundPage', 'fundPage'],
  [{ purchaseMode: 'REGULAR', sipsCount: 0 }, true, 'fundPage', 'fundPage'],
  [{ purchaseMode: 'DIRECT', sipsCount: 2 }, true, 'invest', 'fundPage'],
])('investing more in %j, with the switch offered: %s', (holding, isSwitchOffered, button, fund) => {
  expect(investMoreStep(holding as Holding, { isSwitchOffered })).toBe(button);
  expect(investMoreStep(holding as Holding, { isSwitchOffered, openFundPage: true })).toBe(fund);
});

test.each<[boolean, string, string, string, string]>([
  [false, 'valid', '68', 'refused', 'refused'],
  [true, 'invalid', '68', 'choose', 'bankCheck'],
  [true, 'valid', '546', 'choose', 'redeem'],
  [true, 'invalid', '648', 'bankCheck', 'bankCheck'],
  [true, 'valid', '648', 'redeem', 'redeem'],
])('redeemable %s, bank %s, fund %s: first %s, once chosen %s', (redeemable, userBankStatus, id, first, chosen) => {
  const details = { investmentStatus: { redeemable }, userBankStatus };
  expect([redeemStep(details, id), redeemStep(details, id, true)]).toEqual([first, chosen]);
});

test('one SIP opens, several are listed', () => {
  const holding = { product: { id: 648, name: 'A fund' } } as Holding;
  const sip = (id: string) => ({ sipExternalId: id, productId: '648', folioNumber: '7', switchInProgress: false });
  const lead = (...ids: string[]) => sipsDestination(holding, ids.map(sip), RouteNames.SIP_SWITCH_ROUTE);
  expect(lead('a')).toEqual([RouteNames.SIP_SWITCH_ROUTE, { sipExternalId: 'a', productId: '648', folioNumber: '7' }]);
  expect(lead('a', 'b')[0]).toBe(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS);
  expect(lead()[0]).toBe(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS);
});

test('a holding without a plan counts as regular where it is redeemed', () => {
  const old = fromV2ResponseStructureToV1({ product: { id: 68 }, portfolio: { folioNumber: '7' } } as Holding);
  expect(old.product).toMatchObject({ id: '68', referProduct: { purchaseMode: 'REGULAR', minRedeemableAmount: 0 } });
  expect(old.portfolio.folioNumber).toBe('7');
});

test('converts the kind and every figure of a holding for the redemption screens', () => {
  const figures = { investedAmount: 1, currentAmount: 2, returnValue: 3, returnPercentage: 4 };
  const redeemable = { redeemableUnits: 5, redeemableAmount: 6, currentUnits: 7 };
  const kind = { category: 'Equity', subCategory: 'Flexi Cap' };
  const product = { id: 433, ...kind, exitLoad: { percentage: 8 }, minRedeemableAmount: 9, minRedeemableUnit: 10 };
  const portfolio = { externalId: 'folio-7', folioNumber: '7' };
  const about = { currentNav: 11, daysForFreeExit: 12, purchaseMode: 'DIRECT' };
  const holding = { ...figures, ...redeemable, ...about, portfolio, product };
  expect(fromV2ResponseStructureToV1(holding as Holding)).toMatchObject({
    ...figures,
    ...redeemable,
    portfolio,
    product: {
      referProduct: {
        ...kind,
        exitLoad: 8,
        minRedeemableAmount: 9,
        minRedeemableUnit: 10,
        currentNav: 11,
        daysForFreeExit: 12,
        purchaseMode: 'DIRECT',
      },
    },
  });
});
