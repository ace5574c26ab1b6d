import { expect, test } from 'vitest';
import type { ExitLoadSlab, RedemptionMode } from './exitLoad';
import {
  conversionOf,
  formatDecimalPlaces,
  isEverything,
  isValidQuantity,
  limitsOf,
  messagesFor,
  quantityText,
  type RedemptionDetails,
  redemptionFigures,
  textsAfter,
} from './redemptionEntry';

test.each([
  ['12.5.', 2, '12.5'],
  ['0..', 2, ''],
  ['12.', 2, '12.'],
  ['.', 2, '0.'],
  ['007', 2, '7'],
  ['abc', 2, '0'],
  ['12.50', 2, '12.50'],
  ['.5', 2, '0.5'],
  ['12.345', 2, '12.34'],
  ['12.34567', 3, '12.345'],
])('"%s" with %i decimals is %s', (text, most, tidied) => expect(formatDecimalPlaces(text, most)).toBe(tidied));

const usual = { redeemable: 1000, least: 100 };
const small = { redeemable: 60, least: 100 };

test.each([
  ['', usual, '', '', false],
  ['1000', usual, '', '', true],
  ['995', usual, 'Entered amount is very close to the Redeemable amount.', '', true],
  ['990', usual, '', '', true],
  ['1000.01', usual, 'Maximum available amount to redeem is ₹ 1000', '', false],
  ['50', usual, 'Minimum redeemable amount is ₹ 100', '', false],
  ['60.00', small, '', 'As the redeemable amount is less than Rs 100, the fund house only allows ‘Redeem all’', true],
  ['59', small, 'As the redeemable amount is less than Rs 100, the fund house only allows ‘Redeem all’', '', false],
  ['0.00', { redeemable: 0, least: 100 }, '', 'As the redeemable amount is less than Rs 100', false],
])('"%s" of %o', (text, limits, error, warning, isValid) => {
  const messages = messagesFor(text, 'amount', limits);
  expect(messages.error.startsWith(error) && (error !== '' || messages.error === '')).toBe(true);
  expect(messages.warning.startsWith(warning) && (warning !== '' || messages.warning === '')).toBe(true);
  expect(isValidQuantity(text, limits)).toBe(isValid);
});

test('newer figures update a sale of everything, in rupees and in units, but not a typed amount', () => {
  const before = { amount: { redeemable: 1000, least: 100 }, units: { redeemable: 50, least: 1 } };
  const now = { amount: { redeemable: 1010.5, least: 100 }, units: { redeemable: 50, least: 1 } };
  const all = { amount: '1010.50', units: '50.000' };
  expect(textsAfter({ amount: '1000', units: '' }, 'amount', before, now)).toEqual(all);
  expect(textsAfter({ amount: '', units: '50.000' }, 'units', before, now)).toEqual(all);
  const part = { amount: '999', units: '50.000' };
  expect(textsAfter(part, 'amount', before, now)).toEqual(part);
});

const details = (more: object) => more as RedemptionDetails;

test('everything can be sold, although the server uses more decimals than can be typed', () => {
  const { amount, units } = limitsOf(
    details({
      transactionalDetails: { redeemableAmount: 1234.567, redeemableUnits: 61.72835 },
      productDetails: { minRedeemableAmount: 5000, minRedeemableUnit: 0.001 },
    }),
  );
  expect(quantityText(amount.redeemable, 'amount')).toBe('1234.57');
  expect([isEverything('1234.57', amount), isValidQuantity('1234.57', amount)]).toEqual([true, true]);
  expect([isEverything('61.728', units), isValidQuantity('61.728', units)]).toEqual([true, true]);
});

const slab = (lowBreakPoint: number, value: number, amount: number, units: number) =>
  ({ lowBreakPoint, value, amount, units }) as ExitLoadSlab;
// At a NAV of 20, 10,000 rupees are held for more than a year and 8,000 for less.
const slabs = [slab(0, 1, 8000, 400), slab(365, 0, 10_000, 500)];

test.each<[string, RedemptionMode, boolean, ExitLoadSlab[], number | undefined, number]>([
  ['5000', 'amount', true, slabs, 0, 5000],
  // 5,000 of the newer money at 1 %.
  ['15000', 'amount', true, slabs, 50, 14_950],
  // What exceeds both slabs is free: 8,000 at 1 %.
  ['20000', 'amount', true, slabs, 80, 19_920],
  // 20 of the newer units, each worth 20 rupees, at 1 %.
  ['520', 'units', true, slabs, 4, 10_396],
  ['15000', 'amount', false, slabs, 0, 0],
  ['15000', 'amount', true, [], undefined, 15_000],
])(
  'calculates exit load and credit for %s by %s (valid: %s)',
  (text, mode, isValid, exitLoadDetails, exitLoad, credit) => {
    const record = details({ exitLoadDetails, transactionalDetails: { currentNav: 20 } });
    expect(redemptionFigures(text, mode, isValid, record)).toEqual({ exitLoad, credit });
  },
);

test('converts between rupees and units with the NAV', () => {
  expect(conversionOf('15000', 'amount', 20)).toBe('750.000 units (approx.)');
  expect(conversionOf('2.5', 'units', 10)).toBe('₹ 25 (approx.)');
  expect(conversionOf('100', 'amount', 0)).toBe('');
  expect(conversionOf('', 'units', 10)).toBe('');
});
