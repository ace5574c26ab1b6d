import { expect, test } from 'vitest';
import { chipsOf, translateFilters } from './filters';

const ALWAYS = [['enabled:true'], ['purchaseMode:DIRECT']];
const DIVIDENDS = ['planType:DIVIDEND_REINVEST', 'planType:DIVIDEND_PAYOUT'];

test.each([
  ['nothing', {}, [...ALWAYS, [], [], [], [], []], [[]], 0],
  [
    'four filters',
    { categoryList: ['Equity'], planTypes: ['DIVIDEND'], rating: '4', minAmount: { min: 500, max: 2000 } },
    [...ALWAYS, ['fundMetaData.morningStarRating:4'], [], ['fundType:Equity'], [], DIVIDENDS, []],
    [[], ['minSipAmount>=500'], ['minSipAmount<=2000']],
    4,
  ],
  [
    'both plans, both exit loads',
    { planTypes: ['GROWTH', 'DIVIDEND'], exitLoad: { yes: true, no: true } },
    [
      ...ALWAYS,
      [],
      [],
      [],
      ['planType:GROWTH', ...DIVIDENDS],
      ['fundMetaData.exitLoad.percentage:-0', 'fundMetaData.exitLoad.percentage:0'],
    ],
    [[]],
    4,
  ],
  [
    'open ranges',
    { returns: { min: 15 }, fundSize: { min: 50_000_000_000 } },
    [...ALWAYS, [], [], [], [], []],
    [[], ['fundMetaData.returns.return5yr>=15'], ['fundMetaData.aum>=50000000000']],
    2,
  ],
])('%s', (_, filters, facetFilters, numericFilters, count) => {
  expect(translateFilters(filters)).toEqual({ facetFilters, numericFilters, count });
});

test('a chip removes its own filter and no other', () => {
  const chips = chipsOf({ categoryList: ['ELSS', 'Debt'], rating: '4', fundHouses: ['AXIS MUTUAL FUND'] });
  expect(chips.map(({ label }) => label)).toEqual(['Tax Saving', 'Debt', '4.0', 'AXIS']);
  expect(chips[0]?.rest).toMatchObject({ categoryList: ['Debt'], rating: '4' });
  expect(chips[2]?.rest).toMatchObject({ categoryList: ['ELSS', 'Debt'], rating: undefined });
});
