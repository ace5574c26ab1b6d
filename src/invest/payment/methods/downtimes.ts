import { DowntimeSeverity } from '@/names/schemaEnums';
import type { Downtime } from '../types';

/** "down": the payment can't be made. "shaky": it may fail. Undefined: the downtime does not affect it. */
export type Trouble = 'down' | 'shaky' | undefined;

const TROUBLES: Record<DowntimeSeverity, Trouble> = {
  [DowntimeSeverity.HIGH]: 'down',
  [DowntimeSeverity.MEDIUM]: 'shaky',
  [DowntimeSeverity.LOW]: undefined,
};

/** `instrument` is a bank code, a package name or a UPI handle, spelled as in the list. */
export function troubleOf(list: readonly Downtime[] | undefined, instrument: string | null | undefined): Trouble {
  const entry = instrument ? list?.find((downtime) => downtime.instrument === instrument) : undefined;
  return entry && TROUBLES[entry.severity];
}

/** Ignores upper and lower case. */
export const troubleOfHandle = (list: readonly Downtime[] | undefined, handle: string): Trouble =>
  troubleOf(
    list?.map((downtime) => ({ ...downtime, instrument: downtime.instrument.toLowerCase() })),
    handle.toLowerCase(),
  );

export const troubleText = (what: string, others: 'modes.' | 'apps' = 'modes.'): string =>
  `${what} is experiencing issues. Please try other ${others}`;
