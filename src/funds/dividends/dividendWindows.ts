import { DividendFrequency } from '@/names/schemaEnums';

type Frequency = DividendFrequency | null | undefined;

/** The length of a window in months. For a fund that pays less often, a single window covers everything. */
const WINDOW_MONTHS: Partial<Record<DividendFrequency, number>> = {
  [DividendFrequency.DAILY]: 1,
  [DividendFrequency.WEEKLY]: 6,
  [DividendFrequency.SEMI_MONTHLY]: 6,
  [DividendFrequency.MONTHLY]: 24,
  [DividendFrequency.QUARTERLY]: 24,
};

function monthsBefore(date: Date, months: number): Date {
  const earlier = new Date(date);
  earlier.setMonth(earlier.getMonth() - months);
  return earlier;
}

function dayBefore(date: Date): Date {
  const earlier = new Date(date);
  earlier.setDate(earlier.getDate() - 1);
  return earlier;
}

export interface DividendWindow {
  start: Date;
  end: Date;
}

/** Divides the time since the fund's launch into the windows for which dividends are queried, the newest first. */
export function dividendWindows(frequency: Frequency, launchDate: Date, now: Date): DividendWindow[] {
  const months = frequency && WINDOW_MONTHS[frequency];
  if (!months) return [{ start: launchDate, end: now }];
  const windows: DividendWindow[] = [];
  let [start, end] = [monthsBefore(now, months), now];
  windows.push({ start, end });
  while (launchDate <= start) {
    end = dayBefore(start);
    start = monthsBefore(start, months);
    windows.push({ start, end });
  }
  return windows;
}
