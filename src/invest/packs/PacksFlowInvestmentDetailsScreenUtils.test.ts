import { expect, it } from 'vitest';
import {
  checkAndGetErrors,
  getReturnsLabel,
  getRiskLabel,
  nearestMultiple,
  type PackFund,
  type PackInfo,
  updateDefaultAmount,
} from './PacksFlowInvestmentDetailsScreenUtils';

const terms = (minAmount: number, multipleAmount: number, defaultShares: number) =>
  ({ enabled: true, minAmount, multipleAmount, defaultShares, defaultAmount: 0, adjustedAmount: 0 }) as const;
const fund = (productId: string, category: string, amounts: ReturnType<typeof terms>, returnsValue = '12') =>
  ({ productId, category, returnsValue, lumpSum: amounts, sip: amounts }) as unknown as PackFund;
const pack = (minAmount: number, multipleAmount: number, composition: object = {}) => {
  const amounts = { enabled: true, minAmount, multipleAmount, defaultAmount: minAmount };
  return { id: '1', lumpSum: amounts, sip: amounts, composition } as unknown as PackInfo;
};

const FUNDS = [fund('A', 'Equity', terms(500, 100, 60)), fund('B', 'Debt', terms(500, 1, 40))];
const split = (investingAmount: number, packInfo = pack(1000, 100), funds = FUNDS) => {
  const answer = updateDefaultAmount({ packInfo, funds, isSipSelected: false, investingAmount });
  return [answer.packInfo.lumpSum.adjustedAmount, ...answer.funds.map(({ lumpSum }) => lumpSum.adjustedAmount)];
};

it.each([
  [0, [0, 0, 0]],
  [300, [0, 200, 100]],
  [1200, [0, 600, 600]],
  // The shares alone would give 1900 and 620, which is more than 2500.
  [2500, [1300, 1900, 600]],
  [5000, [3900, 3300, 1660]],
])('splits %i', (amount, parts) => {
  expect(split(amount)).toEqual(parts);
});

it('splits the whole amount, though the minimums of the funds add up to less than that of the pack', () => {
  expect(split(1200, pack(1200, 100))).toEqual([0, 700, 500]);
  expect(split(1200, pack(0, 100))).toEqual([0, 700, 500]);
  // The first fund would get 4000. It can only give back 500, though 200 are enough.
  const coarse = [terms(500, 500, 80), terms(500, 100, 10), terms(500, 100, 10)].map((one) => fund('A', 'Equity', one));
  expect(split(4800, pack(100, 100), coarse)).toEqual([0, 3500, 700, 600]);
});

it('gives nothing to a fund that is not offered in this mode', () => {
  // The server may still name its minimum and its step.
  for (const notOffered of [terms(0, 0, 0), terms(500, 100, 0)]) {
    const funds = [...FUNDS, fund('C', 'Gold', notOffered)];
    expect(split(1200, pack(1000, 100), funds)).toEqual([0, 600, 600, 0]);
    expect(split(2500, pack(1000, 100), funds)).toEqual([1300, 1900, 600, 0]);
  }
});

it('leaves a rest that fits no fund, and rounds an exact half down', () => {
  const funds = [fund('A', 'Equity', terms(500, 150, 50)), fund('B', 'Debt', terms(500, 200, 50))];
  expect(split(1100, pack(1000, 100), funds)).toEqual([1000, 450, 400]);
  expect([nearestMultiple(2550, 100), nearestMultiple(2551, 100)]).toEqual([2500, 2600]);
});

it.each([
  [900, true, 'Min. Investment 1,000'],
  [1050, true, 'Investment amount should be multiple of 100'],
  [400_100, true, "Investment amount can't be greater than 4,00,000"],
  [400_000, false, 'Min. Investment 1,000'],
])('validates %i', (investingAmount, shouldShowError, message) => {
  const verdict = checkAndGetErrors({ isSipSelected: false, investingAmount, packInfo: pack(1000, 100) });
  expect(verdict).toEqual({ shouldShowError, message });
});

it('calculates the expected return and the risk of a distribution', () => {
  const even = (first: string, second: string) => [
    fund('A', 'Equity', terms(500, 1, 50), first),
    fund('B', 'Debt', terms(500, 1, 50), second),
  ];
  expect([getReturnsLabel(true, even('12.5', '10')), getReturnsLabel(true, even('13', '12'))]).toEqual([11, 13]);

  const composition = {
    default: { risk: 'Moderate' },
    riskRules: [
      { Equity: 50, risk: 'High' },
      { Equity: 80, risk: 'Very high' },
    ],
  };
  const risky = pack(1000, 100, composition);
  const riskOf = (investingAmount: number, of = FUNDS) => {
    const { funds } = updateDefaultAmount({ packInfo: risky, funds: of, isSipSelected: false, investingAmount });
    return getRiskLabel(risky, funds, investingAmount, false);
  };
  const onlyEquity = [fund('A', 'Equity', terms(500, 100, 100))];
  expect([riskOf(0), riskOf(5000), riskOf(5000, onlyEquity)]).toEqual(['Moderate', 'High', 'Very high']);
});
