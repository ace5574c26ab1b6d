import { expect, test } from 'vitest';
import { firstDay, validatePageData } from './editRules';

test.each([
  [950, 0, 'Minimum investment amount is ₹ 1,000'],
  [1050, 0, 'Amount should be in multiples of ₹ 100'],
  [70_000, 30_000, ''],
  [70_100, 30_000, 'Maximum investment amount is ₹ 1,00,000.\nCurrent active SIP is ₹ 30,000.'],
  [100_100, 0, 'Maximum investment amount is ₹ 1,00,000'],
])('%i beside other SIPs of %i', (amount, existing, problem) =>
  expect(validatePageData(amount, 1000, 100, existing, 100_000)).toBe(problem),
);

test('starts on a day that every month has', () => {
  const today = new Date(2026, 11, 30);
  expect([firstDay('05', today), firstDay('31', today), firstDay('', today)]).toEqual([5, 28, 28]);
});
