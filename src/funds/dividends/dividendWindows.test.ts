import { expect, test } from 'vitest';
import type { DividendFrequency } from '@/names/schemaEnums';
import { getReadableDate } from '@/services/dates';
import { dividendWindows } from './dividendWindows';

const now = new Date(2026, 5, 10);

test.each<[DividendFrequency | null, Date, string[]]>([
  ['DAILY', new Date(2026, 3, 1), ['2026-05-10 to 2026-06-10', '2026-04-10 to 2026-05-09', '2026-03-10 to 2026-04-09']],
  ['QUARTERLY', new Date(2024, 5, 11), ['2024-06-10 to 2026-06-10']],
  ['WEEKLY', new Date(2025, 11, 10), ['2025-12-10 to 2026-06-10', '2025-06-10 to 2025-12-09']],
  ['ANNUALLY', new Date(2015, 0, 1), ['2015-01-01 to 2026-06-10']],
  [null, new Date(2015, 0, 1), ['2015-01-01 to 2026-06-10']],
])('a fund that pays %s', (frequency, launch, expected) => {
  const windows = dividendWindows(frequency, launch, now);
  expect(windows.map(({ start, end }) => `${getReadableDate(start)} to ${getReadableDate(end)}`)).toEqual(expected);
});
