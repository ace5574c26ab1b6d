import { expect, test } from 'vitest';
import { distinctDigits } from './accountDigits';

const SBI = 'State Bank of India';

test.each([
  ['alone', '778899004411', [], 3],
  ['next to one with another ending', '778899004411', [[SBI, '101122334422']], 3],
  ['next to one with the same ending', '778899004411', [[SBI, '101122334411']], 5],
  ['next to one with the same ending at another bank', '778899004411', [['HDFC Bank', '101122334411']], 3],
  ['that equals the ending of a longer one', '4411', [[SBI, '101122334411']], 4],
] as const)('shows enough digits of an account %s', (_, accountNo, others, digits) => {
  const listed = others.map(([nameOfBank, number]) => ({ nameOfBank, accountNo: number }));
  const account = { nameOfBank: SBI, accountNo };
  expect(distinctDigits(account, [account, ...listed], 3)).toBe(digits);
});
