import { DowntimeSeverity } from '@/names/schemaEnums';
import type { Downtime } from './types';

/** What a downtime means for a payment: it can't be made, it may fail, or it is not affected. */
export type Trouble = 'down' | 'shaky' | undefined;

const TROUBLES: Record<DowntimeSeverity, Trouble> = {
  [DowntimeSeverity.HIGH]: 'down',
  [DowntimeSeverity.MEDIUM]: 'shaky',
  [DowntimeSeverity.LOW]: undefined,
};

/** `instrument` is a bank's code, an app's package name or a UPI handle, written as the list writes it. */
export function troubleOf(list: readonly Downtime[] | undefined, instrument: string | null | undefined): Trouble {
  const entry = instrument ? list?.find((downtime) => downtime.instrument === instrument) : undefined;
  return entry && TROUBLES[entry.severity];
}

/** Handles are compared whatever their case. */
export const troubleOfHandle = (list: readonly Downtime[] | undefined, handle: string): Trouble =>
  troubleOf(
    list?.map((downtime) => ({ ...downtime, instrument: downtime.instrument.toLowerCase() })),
    handle.toLowerCase(),
  );

export const troubleText = (what: string, others: 'modes.' | 'apps' = 'modes.'): string =>
  `${what} is experiencing issues. Please try other ${others}`;
