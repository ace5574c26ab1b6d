import { expect, test } from 'vitest';
import { calculateTotalScore, NO_ANSWERS, recommendedFor } from './questions';

test.each([
  ['nothing answered', NO_ANSWERS, 0, 'Debt Funds'],
  ['the most careful answers', [-1, 0, 0, 0, 1], 5, 'Hybrid Funds'],
  ['one point too few for equity funds', [-1, 0, 1, 1, 0], 9, 'Hybrid Funds'],
  ['just enough points for equity funds', [-1, 1, 1, 1, 0], 10, 'Equity Funds'],
  ['the boldest answers', [-1, 2, 1, 2, 2], 12, 'Equity Funds'],
])('%s', (_, answers, score, title) => {
  expect(calculateTotalScore(answers)).toBe(score);
  expect(recommendedFor(score).title).toBe(title);
});
