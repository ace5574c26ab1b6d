import { expect, it } from 'vitest';
import { amountProblem, replaceFund, withAmount, withShares } from './modifyRules';
import type { PackFund, PackInfo } from './PacksFlowInvestmentDetailsScreenUtils';
import { buildPackCart, packPaymentParams } from './packCart';
import {
  amountOf,
  applyFunds,
  chooseAmount,
  chooseMode,
  isChoiceChanged,
  paidOf,
  startChoice,
  validateChoice,
} from './packChoice';
import { readPack } from './readPack';

const terms = (minAmount: number, multipleAmount: number, defaultShares: number) => ({
  ...{ enabled: true, minAmount, multipleAmount, defaultShares },
  ...{ defaultAmount: null, adjustedAmount: null },
});
const fund = (productId: string, amounts: ReturnType<typeof terms>) =>
  ({ productId, name: productId, lumpSum: amounts, sip: amounts }) as unknown as PackFund;
const AMOUNTS = { enabled: true, minAmount: 1000, multipleAmount: 100, defaultAmount: 5000 };
const OFFERED = {
  packInfo: {
    ...{ id: '51', packName: 'Steady', allowedSipDates: [5, 10] },
    ...{ lumpSum: AMOUNTS, sip: { ...AMOUNTS, defaultAmount: 1200 } },
  } as unknown as PackInfo,
  funds: [fund('1', terms(500, 100, 60)), fund('2', terms(500, 1, 40))],
};
const start = startChoice(OFFERED);
const partsOf = (funds: readonly PackFund[], mode: 'sip' | 'lumpSum' = 'lumpSum') =>
  funds.map((one) => one[mode].adjustedAmount);

it('keeps an amount for each mode, and splits it when the mode is selected', () => {
  expect(partsOf(start.funds)).toEqual([3300, 1660]);
  const sip = chooseAmount(chooseMode(start, true), 2500);
  expect(partsOf(sip.funds, 'sip')).toEqual([1900, 600]);
  const back = chooseMode(sip, false);
  expect([amountOf(back), ...partsOf(back.funds)]).toEqual([5000, 3300, 1660]);
  expect([isChoiceChanged(back, OFFERED), isChoiceChanged(sip, OFFERED)]).toEqual([false, true]);
});

it('never pays more than the amount, and selects only modes that the pack offers', () => {
  for (const amount of [1000, 1100, 1300, 2500, 3700, 5000, 99_900]) {
    const choice = chooseAmount(start, amount);
    expect(validateChoice(choice).shouldShowError).toBe(false);
    expect(paidOf(choice)).toBeLessThanOrEqual(amount);
  }
  const { packInfo } = OFFERED;
  const sipOnly = startChoice({ ...OFFERED, packInfo: { ...packInfo, lumpSum: { ...AMOUNTS, enabled: false } } });
  expect([sipOnly.isSipSelected, chooseMode(sipOnly, false).isSipSelected]).toEqual([true, true]);
  // The funds' minimums add up to more than the pack's.
  const dear = startChoice({ ...OFFERED, funds: [fund('1', terms(5000, 100, 60)), fund('2', terms(500, 1, 40))] });
  expect(validateChoice(chooseAmount(dear, 2000))).toEqual({ shouldShowError: true, message: 'Min. Investment 5,500' });
});

it('orders nothing from a pack whose terms the server leaves out', () => {
  const none = { enabled: true };
  const details = {
    packInfo: { id: '51', allowedSipDates: [], lumpSum: none },
    funds: [{ productId: '1', lumpSum: none }],
  };
  const choice = startChoice(readPack(details as never)!);
  for (const amount of [0, 5000]) {
    expect(validateChoice(chooseAmount(choice, amount))).toMatchObject({ shouldShowError: true });
  }
});

it('applies a changed distribution, and notices when it is the default again', () => {
  const changed = withShares(withAmount(start.funds, '2', false, 1700), false);
  const taken = applyFunds(start, OFFERED, changed);
  expect([amountOf(taken), ...partsOf(taken.funds)]).toEqual([5000, 3300, 1700]);
  expect(taken.isModified).toEqual({ sip: false, lumpSum: true });
  expect(taken.funds.map(({ lumpSum }) => lumpSum.defaultShares)).toEqual([66, 34]);
  expect(applyFunds(taken, OFFERED, start.funds).isModified.lumpSum).toBe(false);
  // Another amount follows the user's own shares, but no fund gets less than its minimum.
  const split = (amount: number) => partsOf(chooseAmount(taken, amount).funds);
  expect([split(4000), split(6100), split(1200)]).toEqual([
    [2600, 1400],
    [4000, 2100],
    [700, 500],
  ]);
});

it('still accepts the minimum after a fund was replaced by one with the same terms', () => {
  const amounts = { ...AMOUNTS, minAmount: 2500, defaultAmount: 2500 };
  const packInfo = { ...OFFERED.packInfo, lumpSum: amounts, sip: amounts } as PackInfo;
  const parts = [terms(500, 100, 50), terms(500, 100, 30), terms(500, 100, 20)];
  const offered = { packInfo, funds: parts.map((part, place) => fund(String(place), part)) };
  const least = startChoice(offered);
  const replaced = applyFunds(least, offered, replaceFund(least.funds, '2', fund('9', terms(500, 100, 0))));
  // An exact half of a step is rounded down.
  expect([paidOf(least), paidOf(replaced), amountOf(replaced)]).toEqual([2400, 2400, 2500]);
  expect(validateChoice(replaced).shouldShowError).toBe(false);
  expect(paidOf(chooseMode(chooseMode(replaced, true), false))).toBe(2400);
});

it('keeps distribution and amount of one mode while the other one is selected', () => {
  const typed = chooseMode(chooseAmount(chooseMode(start, true), 2600), false);
  const uneven = withAmount(withAmount(typed.funds, '1', false, 700), '2', false, 2111);
  const sip = chooseMode(applyFunds(typed, OFFERED, withShares(uneven, false)), true);
  expect(amountOf(sip)).toBe(2600);
  expect(isChoiceChanged(chooseAmount(sip, 1200), OFFERED)).toBe(true);
  expect(partsOf(chooseMode(sip, false).funds)).toEqual([700, 2111]);
});

it('orders the single funds, and uses the total only for analytics', () => {
  const sip = chooseMode(start, true);
  expect(buildPackCart(sip, 1)).toMatchObject({ productId: 51, productType: 'pack', amount: 0, sipDate: 5 });
  expect(buildPackCart(sip, 1).items.map(({ amount }) => amount)).toEqual([600, 600]);
  const notOffered = fund('3', terms(0, 0, 0));
  const cart = buildPackCart(startChoice({ ...OFFERED, funds: [...OFFERED.funds, notOffered] }), 1);
  expect(cart.items.map(({ productId }) => productId)).toEqual([1, 2]);
  expect(packPaymentParams(start)).toMatchObject({ investmentType: 'One Time', sipDate: '', investmentAmount: 5000 });
});

it('replaces a fund without losing the shares of the other mode', () => {
  const typed = withAmount(start.funds, '2', false, 1700);
  const replaced = replaceFund(typed, '1', fund('3', terms(1000, 1000, 0)));
  expect(replaced.map(({ productId }) => productId)).toEqual(['3', '2']);
  // The default amount was 2340, and the new fund only takes whole thousands.
  expect(partsOf(replaced)).toEqual([2000, 1700]);
  expect(replaced.map(({ sip }) => sip.defaultShares)).toEqual([60, 40]);
});

it.each([
  [400, 'Minimum: ₹ 500'],
  [500, undefined],
  [550, 'Amount should be in multiples of ₹ 100'],
  [100_100, "Amount can't be greater than 1,00,000"],
  [100_000, undefined],
])('validates %i for a single fund', (amount, message) => {
  const [first] = withAmount(start.funds, '1', false, amount);
  expect(amountProblem(first!, false)?.message).toBe(message);
});
