import type { PackDetailsFieldsFragment } from '@/api/documents/packs.generated';
import { calculateLumpsumFutureValue, calculateSipFutureValue } from '@/services/futureValue';

type PackInfo = PackDetailsFieldsFragment['packInfo'];
export type Kind = 'sip' | 'lumpSum';
/** What the calculator reckons with, in rupees, for each way to invest. */
export type Amounts = Readonly<Record<Kind, number>>;

export const MOST = 40_000;
/** Percent a year, for a pack that does not say what it brings. */
const USUAL_RATE = 1;

const plain = (value: number) => String(Number(value.toFixed(6)));

/** "10-14%" */
export const rangeOf = (returns: number) => `${plain(returns - 2)}-${plain(returns + 2)}%`;

interface Estimate {
  kind: Kind;
  amount: number;
  years: number;
  returns: number | null | undefined;
}

export function estimate({ kind, amount, years, returns }: Estimate): number {
  const grow = kind === 'sip' ? calculateSipFutureValue : calculateLumpsumFutureValue;
  return grow(amount, years, returns || USUAL_RATE);
}

/** The pack as the invest screen starts with it: an amount that the pack takes replaces the usual one. */
export function offeredPack(packInfo: PackInfo, kind: Kind, amounts: Amounts): PackInfo {
  const rules = packInfo[kind];
  const defaultAmount = amounts[kind] >= rules.minAmount ? amounts[kind] : rules.defaultAmount;
  return { ...packInfo, [kind]: { ...rules, defaultAmount } };
}
