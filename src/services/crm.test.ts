import { expect, it, vi } from 'vitest';
import { screenViewFields } from './crm';

vi.mock('@/platform/store', () => ({ store: {} }));

const values = (screen: string, params?: Record<string, unknown>) =>
  screenViewFields(screen, params)?.map(({ SchemaName, Value }) => [SchemaName.slice(-1), Value]);

it.each([
  ['FundPage', { fundId: 12, fundName: '', productId: 7 }, [['3', 12]]],
  ['FundPage', { fundId: 0, fundName: 'Blue Chip' }, [['4', 'Blue Chip']]],
  [
    'PaymentScreen',
    { productId: '7', productName: 'Gold', investmentAmount: 500 },
    [
      ['3', '7'],
      ['4', 'Gold'],
      ['5', 500],
    ],
  ],
  ['TaxCenterScreen', undefined, []],
])('posts for %s with %o only the fields that have a value', (screen, params, product) => {
  expect(values(screen, params)).toEqual([['1', 'VONTRA'], ['2', screen], ...product]);
});

it('posts nothing for other screens', () => {
  expect(['HomePage', 'toString'].map((screen) => values(screen))).toEqual([undefined, undefined]);
});
