import { expect, it } from 'vitest';
import { recentFunds } from '@/api/localState';
import { rememberFund } from './recentFunds';

it('remembers the last three funds, the newest first, and each once', () => {
  for (const id of [1, 2, 3, 1, 4]) rememberFund(id, `Fund ${id}`);
  expect(recentFunds.read()?.funds?.map((fund) => fund?.productId)).toEqual([4, 1, 3]);
});
