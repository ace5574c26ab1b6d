import { expect, test } from 'vitest';
import { changeDay, dayParts, dayText } from './calendarDay';

test.each([
  ['2024-02-29', { year: 2023 }, '2023-02-28'],
  ['2024-02-29', { year: 2020 }, '2020-02-29'],
  ['2000-03-31', { month: 4 }, '2000-04-30'],
  ['2000-03-31', { month: 2 }, '2000-02-29'],
  ['1900-03-31', { month: 2 }, '1900-03-01'],
  ['2025-06-30', { month: 12 }, '2025-07-15'],
])('%s with %o is %s', (day, change, changed) => {
  expect(changeDay(day, change, '1900-03-01', '2025-07-15')).toBe(changed);
});

test('a day keeps its text', () => {
  expect(dayText(dayParts('1993-11-04'))).toBe('1993-11-04');
});
