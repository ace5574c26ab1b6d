import { expect, test } from 'vitest';
import {
  getDataForRealInvestments,
  getNext,
  onOptionSelected,
  type RenderOption,
} from './PortfolioDashboardMyInvestmentsScreenUtils';

const holding = (name: string, currentAmount: number, more: object = {}) => ({
  currentAmount,
  investedAmount: 100,
  purchaseMode: 'DIRECT',
  product: { id: 1, name, category: 'Equity', subCategory: 'Large Cap' },
  ...more,
});

const read = (...investmentTransactions: object[]) =>
  getDataForRealInvestments({ investmentTransactionsV2: { investmentTransactions } } as never);

test('lists the folios with an invested amount or a value, each with the tags of its fund', () => {
  const cards = read(
    holding('One', 0, { investedAmount: 0 }),
    holding('Two', 2, { investedAmount: 0 }),
    holding('Three', 3, { purchaseMode: null, product: { id: 2, mergedFund: true, formerName: 'Old Fund' } }),
  );
  expect(cards.map(({ fundTags }) => fundTags)).toEqual([['Equity', 'Direct', 'Large Cap'], []]);
  expect(cards.map(({ formerName }) => formerName)).toEqual(['', 'Old Fund']);
});

test.each([
  ['ALPHABETICAL_ORDER', 'B C a'],
  ['CURRENT_VALUE_HIGH_TO_LOW', 'a B C'],
  ['CURRENT_VALUE_LOW_TO_HIGH', 'C B a'],
  ['FUNDS_WITH_SIPS_FIRST', 'C a B'],
  ['something else', 'a B C'],
])('%s: %s', (option, names) => {
  const cards = read(holding('a', 30), holding('B', 20), holding('C', 10, { sipsCount: 2 }));
  expect(
    onOptionSelected(option, cards)
      .map(({ fundName }) => fundName)
      .join(' '),
  ).toBe(names);
});

test('four presses on the presentation switch return to the first one', () => {
  let option: RenderOption = 'XIRR';
  const seen = new Set(Array.from({ length: 4 }, () => (option = getNext(option))));
  expect([seen.size, option]).toEqual([4, 'XIRR']);
});
