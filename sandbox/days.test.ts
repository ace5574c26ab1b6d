import { expect, test } from 'vitest';
import { day, isoDay, momentOf } from './days';

test('a day that the app gets has the same date for a browser in India and in London', () => {
  const first = day(2027, 1, 1);
  for (const timeZone of ['Asia/Kolkata', 'UTC']) {
    expect(momentOf(first).toLocaleDateString('sv', { timeZone })).toBe(isoDay(first));
  }
});
