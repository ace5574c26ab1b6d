import { expect, test } from 'vitest';
import { distinctDigits } from './accountDigits';

const SBI = 'State Bank of India';

test.each([
  ['alone', '778899004411', [], 3],
  ['beside one that ends otherwise', '778899004411', [[SBI, '101122334422']], 3],
  ['beside one that ends alike', '778899004411', [[SBI, '101122334411']], 5],
  ['beside one that ends alike at another bank', '778899004411', [['HDFC Bank', '101122334411']], 3],
  ['as the end of another one', '4411', [[SBI, '101122334411']], 4],
] as const)('an account %s is named by so many digits', (_, accountNo, others, digits) => {
  const listed = others.map(([nameOfBank, number]) => ({ nameOfBank, accountNo: number }));
  const account = { nameOfBank: SBI, accountNo };
  expect(distinctDigits(account, [account, ...listed], 3)).toBe(digits);
});
