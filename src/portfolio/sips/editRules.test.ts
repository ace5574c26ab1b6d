import { expect, test } from 'vitest';
import { firstDay } from './editRules';

test('starts on a day that every month has', () => {
  const today = new Date(2026, 11, 30);
  expect([firstDay('05', today), firstDay('31', today), firstDay('', today)]).toEqual([5, 28, 28]);
});
