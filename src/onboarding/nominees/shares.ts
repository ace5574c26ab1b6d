import type { UserPersonalDetailsInput } from '@/api/schema.generated';
import { type NomineeListItem, slotField } from './nomineeRecord';

/** Shares by slot, as texts. */
export type Shares = Readonly<Record<number, string>>;

/** The server sends a share as a text or a number. */
export const shareText = (share: unknown): string => (share === null || share === undefined ? '' : String(share));

export const storedShares = (nominees: readonly NomineeListItem[]): Shares =>
  Object.fromEntries(
    nominees.map(({ sequenceNumber, nomineePercentageShare }) => [sequenceNumber, shareText(nomineePercentageShare)]),
  );

const numberOf = (text: string) => (/^\d+(\.\d+)?$/.test(text.trim()) ? Number(text) : Number.NaN);

/** In percent; a text that is no number counts as 0. */
export function totalShare(shares: Shares): number {
  const sum = Object.values(shares).reduce((total, text) => total + (numberOf(text) || 0), 0);
  return Math.round(sum * 1e6) / 1e6;
}

/** The share of a new nominee: everything, unless other nominees already have shares. */
export const shareOfNewcomer = (others: readonly NomineeListItem[]): string =>
  totalShare(storedShares(others)) > 0 ? '0' : '100';

export const totalProblem = (total: number): string => `Total percentage must equal 100% (current: ${total}%)`;

/** Why these shares can't be saved, by slot; empty if they can. */
export function shareProblems(shares: Shares): Record<number, string> {
  const total = totalShare(shares);
  const slots = Object.keys(shares).map(Number);
  if (total !== 100) {
    return Object.fromEntries(slots.map((slot) => [slot, totalProblem(total)]));
  }
  const wrong = slots.filter((slot) => !(numberOf(shares[slot] ?? '') > 0));
  return Object.fromEntries(wrong.map((slot) => [slot, 'Enter a valid percentage between 1 and 100']));
}

export const sharesUpdate = (shares: Shares): UserPersonalDetailsInput =>
  Object.fromEntries(
    Object.entries(shares).map(([slot, text]) => [
      slotField('nomineePercentageShare', Number(slot)),
      text.trim() || '0',
    ]),
  );
