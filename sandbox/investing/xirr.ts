import type { Day } from '../days';
import { round } from '../funds/values';

export interface Flow {
  readonly day: Day;
  /** Rupees: below 0 when they leave the investor. */
  readonly amount: number;
}

/** Shorter holdings give absurd yearly figures. */
const SHORTEST = 30;

/** The yearly growth, in percent, that explains these payments; null when they are too young to say. */
export function xirr(flows: readonly Flow[]): number | null {
  const first = Math.min(...flows.map(({ day }) => day));
  const last = Math.max(...flows.map(({ day }) => day));
  if (last - first < SHORTEST) return null;
  const worth = (rate: number) =>
    flows.reduce((sum, { day, amount }) => sum + amount / (1 + rate) ** ((day - first) / 365), 0);
  let [low, high] = [-0.99, 10];
  if (worth(low) * worth(high) > 0) return null;
  while (high - low > 1e-7) {
    const middle = (low + high) / 2;
    // What comes back later is worth less at a higher rate.
    if (worth(middle) > 0) low = middle;
    else high = middle;
  }
  return round(low * 100);
}
