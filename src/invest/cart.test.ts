import { expect, it } from 'vitest';
import { buildFundCart, type FundTerms, withNewerTerms } from './cart';

const fund: FundTerms = {
  productId: 7,
  name: 'Quillmark Bluechip',
  category: 'Equity',
  subCategory: 'Large Cap',
  minAmount: 5000,
  minSipAmount: 500,
  minSubsequentAmount: 1000,
  sipEnabled: true,
  lumpSumEnabled: true,
  monthlyPrimeSipEnabled: false,
  allowedSipDates: [5, 10],
};

it('uses the lower minimum of a further payment, also as the step if the fund has none', () => {
  const first = buildFundCart(fund, { type: 'LUMPSUM_MF' });
  expect(first).toMatchObject({ minAmount: 5000, lumpsumMultipleAmount: 5000, investmentAmount: 5000, amount: 5000 });

  const limited = { ...fund, maxLumpsumAmount: 200_000, maxSipAmount: 50_000 };
  const next = buildFundCart(limited, { type: 'LUMPSUM_MF', hasUserInvestedOnFund: true });
  expect(next).toMatchObject({ minAmount: 1000, lumpsumMultipleAmount: 1000, investmentAmount: 1000, amount: 5000 });
  expect(next).toMatchObject({ maxAmount: 200_000, maxSipAmount: 50_000 });
  expect(next.items).toEqual([{ productId: 7, minAmount: 5000, minSipAmount: 500, fundWeight: 100 }]);

  const stepless = buildFundCart({ ...fund, sipMultipleAmount: 0, minSubsequentAmount: 0 }, { type: 'SIP_MF' });
  expect(stepless).toMatchObject({ sipMultipleAmount: 500, maxSipAmount: 0, maxAmount: 0, folioType: 'real' });
});

it('an open form follows what the user has bought elsewhere in the meantime, and keeps the amount', () => {
  const open = { ...buildFundCart(fund, { type: 'LUMPSUM_MF' }), amount: 7000 };
  const held = { hasUserInvestedOnFund: true, existingSip: 2000 };
  const newer = withNewerTerms(open, fund as never, held);
  expect(newer).toMatchObject({ minAmount: 1000, existingSip: 2000, amount: 7000 });
});
