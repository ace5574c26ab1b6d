/*
 * Checks the choice of the highlighted rating and the list of yearly returns with plain data,
 * without rendering or a server.
 */
import { expect, test } from 'vitest';
import { getHighestRating } from './insights';
import { returnsList } from './returns';

test.each([
  ['the first of equal best', [3, 5, 5], 'Return consistency'],
  ['without a score above 0 the first', [-1, 0, 0], 'Returns'],
  ['nothing', [], undefined],
])('the highlight is %s', (_, ratings, label) => {
  // The type follows from the position: [3, 5, 5] becomes RETURN 3, ALPHA 5, BETA 5, and the first
  // 5 is ALPHA, hence 'Return consistency'. A row can hold at most three ratings.
  const verdicts = ratings.map((rating, index) => ({ rating, ratingType: ['RETURN', 'ALPHA', 'BETA'][index]! }));
  expect(getHighestRating(verdicts)).toBe(label);
});

test('a measure without a label keeps its name', () => {
  expect(getHighestRating([{ ratingType: 'NEW', rating: 1 }])).toBe('NEW');
});

test('periods without a return are left out, and ten years come last', () => {
  expect(returnsList({ return10yr: 14, return5yr: 0, return3yr: 11.2 })).toEqual([
    { years: 3, rate: 11.2 },
    { years: 10, rate: 14 },
  ]);
});
