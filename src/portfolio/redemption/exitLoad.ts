import { NumberFormatUtils } from '@/services/numberFormat';
import type { GetRedemptionDetailsQuery } from './documents.generated';

type Details = NonNullable<GetRedemptionDetailsQuery['getRedemptionDetails']>;
export type ExitLoadSlab = NonNullable<Details['exitLoadDetails']>[number];
/** Whether a redemption is entered in rupees or in units. */
export type RedemptionMode = 'amount' | 'units';

const { roundNumber } = NumberFormatUtils;
const counted = (count: number, unit: string) => `${count} ${unit}${count > 1 ? 's' : ''}`;

/** Writes a holding period: "29 days", "2 months", "1.1 years". */
export function formatDays(days: number): string {
  if (days < 30) return counted(days, 'day');
  if (days < 365) return counted(Math.round(days / 30), 'month');
  return counted(days % 365 > 29 ? roundNumber(days / 365, 1) : Math.round(days / 365), 'year');
}

/** Returns a new list, shortest holding period first. */
export const sortSlabs = (slabs: readonly ExitLoadSlab[]): ExitLoadSlab[] =>
  [...slabs].sort((one, other) => (one.lowBreakPoint ?? 0) - (other.lowBreakPoint ?? 0));

/**
 * How much can be redeemed without an exit load. Locked units don't count. Both quantities are rounded to compare them,
 * since the server may send more decimals than are shown.
 */
export function freeOfExitLoad(slabs: readonly ExitLoadSlab[], mode: RedemptionMode, redeemable: number): number {
  const rounded = (quantity: number) => roundNumber(quantity, mode === 'amount' ? 2 : 3);
  const free = rounded(slabs.filter(({ value }) => value === 0).reduce((sum, slab) => sum + (slab[mode] ?? 0), 0));
  return free < rounded(redeemable) ? free : redeemable;
}

/**
 * The exit load on a sale, in rupees or in units like `mode`. The oldest units are sold first, so those without an exit
 * load go before the newer ones.
 */
export function exitLoadOn(quantity: number, mode: RedemptionMode, slabs: readonly ExitLoadSlab[]): number {
  let left = quantity;
  let load = 0;
  for (const slab of sortSlabs(slabs).reverse()) {
    const part = Math.min(left, slab[mode] ?? 0);
    load += (part * (slab.value ?? 0)) / 100;
    left -= part;
  }
  return load;
}
