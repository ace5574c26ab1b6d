import { expect, test } from 'vitest';
import { estimateProblem } from './estimateRules';

const holding = {
  currentAmount: 2000,
  redeemableAmount: 1500,
  redeemableUnits: 15,
  product: { referProduct: { minRedeemableAmount: 500, minRedeemableUnit: 5 } },
} as never;

test.each([
  ['0', 'amount', 'Enter amount more than or equal to 500'],
  ['2001', 'amount', 'Amount to redeem cannot be more than the current value'],
  ['1501', 'amount', 'Amount unavailable / partially available for redemption due to active lock in period'],
  ['499', 'amount', 'Minimum redeemable amount is 500'],
  ['1500', 'amount', ''],
  ['0', 'units', 'Enter units more than 5'],
  ['4', 'units', 'Minimum redeemable units is 5'],
  ['15.5', 'units', "You don't have enough units to redeem"],
  ['15', 'units', ''],
] as const)('%s by %s', (text, mode, problem) => expect(estimateProblem(text, mode, holding)).toBe(problem));
