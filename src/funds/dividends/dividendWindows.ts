import { DividendFrequency } from '@/names/schemaEnums';

type Frequency = DividendFrequency | null | undefined;

/** How far one step reaches back, in months; a fund that pays less often is asked for everything at once. */
const STEPS: Partial<Record<DividendFrequency, number>> = {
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

/** The spans by which dividends are asked for, the newest first: without a gap between them, back to the launch. */
export function dividendWindows(frequency: Frequency, launchDate: Date, now: Date): DividendWindow[] {
  const months = frequency && STEPS[frequency];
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
