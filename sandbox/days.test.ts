import { expect, test } from 'vitest';
import { day, isoDay, momentOf } from './days';

test('a day in a response has the same date for browsers in India and in London', () => {
  const first = day(2027, 1, 1);
  for (const timeZone of ['Asia/Kolkata', 'UTC']) {
    expect(momentOf(first).toLocaleDateString('sv', { timeZone })).toBe(isoDay(first));
  }
});
