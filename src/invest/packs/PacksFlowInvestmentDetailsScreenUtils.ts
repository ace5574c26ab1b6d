import type { PackDetailsFieldsFragment } from '@/api/documents/packs.generated';
import { NumberFormatUtils } from '@/services/numberFormat';
import { readFigure } from '@/services/rupeeFormat';

/** A pack and its funds have separate terms for a SIP and for a one-time investment. */
type Mode = 'sip' | 'lumpSum';
type Received = PackDetailsFieldsFragment;

interface Terms {
  enabled: boolean;
  /** In rupees; 0 if there is no minimum. */
  minAmount: number;
  multipleAmount: number;
  /** Calculated by the split. */
  adjustedAmount?: number | null;
}

export interface PackAmounts extends Terms {
  defaultAmount: number;
}

export interface PackFundAmounts extends Terms {
  defaultAmount?: number | null;
  /** Percent of the pack. */
  defaultShares: number;
}

/** The server may leave out terms: `readPack` completes them. */
export interface PackInfo
  extends Omit<NonNullable<Received['packInfo']>, Mode | 'packName'>,
    Readonly<Record<Mode, PackAmounts>> {
  packName: string;
}
export interface PackFund
  extends Omit<Received['funds'][number], Mode | 'name'>,
    Readonly<Record<Mode, PackFundAmounts>> {
  name: string;
}

export interface PackSplit {
  packInfo: PackInfo;
  funds: readonly PackFund[];
}

interface SplitRequest extends PackSplit {
  isSipSelected: boolean;
  /** In rupees. */
  investingAmount: number;
  /** Whether the shares are the user's own. */
  isModified?: Readonly<Record<Mode, boolean>>;
}

export const MOST = 400_000;
/** The step of the quick-add buttons. */
export const QUICK_STEP = 500;

export const modeOf = (isSipSelected: boolean): Mode => (isSipSelected ? 'sip' : 'lumpSum');

const withAmounts = (fund: PackFund, mode: Mode, amounts: Partial<PackFundAmounts>): PackFund => ({
  ...fund,
  [mode]: { ...fund[mode], ...amounts },
});

/** An exact half is rounded down. */
export function nearestMultiple(amount: number, multiple: number): number {
  // A fund that is not offered in this mode has no step, no minimum and no share.
  const rest = amount % (multiple || 1);
  if (rest === 0) return amount;
  return rest > multiple / 2 ? amount + (multiple - rest) : amount - rest;
}

/** The smallest amount, in steps of the pack, with which every fund's share reaches that fund's minimum. */
function unitOf(packStep: number, amounts: readonly PackFundAmounts[]): number {
  const needs = amounts.map(({ minAmount, defaultShares }) => {
    const need = defaultShares && minAmount / (defaultShares / 100);
    const rest = need % packStep;
    return need + (rest > 0 ? packStep - rest : 0);
  });
  return Math.max(0, ...needs);
}

const sumOf = (amounts: readonly number[]) => amounts.reduce((sum, amount) => sum + amount, 0);

/** Each fund gets its minimum. What is left goes to those whose share is larger, in proportion to what they lack. */
function splitAboveMinimums(amount: number, terms: readonly PackFundAmounts[]): number[] {
  const lacks = terms.map(({ minAmount, defaultShares }) => Math.max(0, (amount * defaultShares) / 100 - minAmount));
  const left = Math.max(0, amount - sumOf(terms.map(({ minAmount }) => minAmount)));
  const filled = left / (sumOf(lacks) || 1);
  return terms.map(
    ({ minAmount, multipleAmount }, place) => minAmount + nearestMultiple((lacks[place] ?? 0) * filled, multipleAmount),
  );
}

const stepOf = (terms: readonly PackFundAmounts[], place: number) => terms[place]?.multipleAmount || 1;

/** Distributes the rest in whole steps, smallest steps first, until none fits any more. */
function distributeRest(rest: number, amounts: number[], steps: readonly number[]): void {
  const order = steps.map((_, place) => place).sort((one, other) => (steps[one] ?? 0) - (steps[other] ?? 0));
  let left = rest;
  for (let isPlaced = true; isPlaced && left > 0; ) {
    isPlaced = false;
    for (const place of order) {
      const step = steps[place] ?? 0;
      if (step <= 0 || step > left) continue;
      amounts[place] = (amounts[place] ?? 0) + step;
      left -= step;
      isPlaced = true;
    }
  }
}

/** Removes the excess, smallest steps first, without going below a fund's minimum. */
function removeExcess(excess: number, amounts: number[], terms: readonly PackFundAmounts[]): void {
  const order = terms.map((_, place) => place).sort((one, other) => stepOf(terms, one) - stepOf(terms, other));
  let left = excess;
  for (const place of order) {
    const step = stepOf(terms, place);
    const spare = (amounts[place] ?? 0) - (terms[place]?.minAmount ?? 0);
    const steps = Math.max(0, Math.min(Math.ceil(left / step), Math.floor(spare / step)));
    amounts[place] = (amounts[place] ?? 0) - steps * step;
    left -= steps * step;
  }
}

/**
 * Splits an amount over the funds by their shares, minimums and steps. As funds only take whole steps, the parts may
 * add up to slightly less than the amount, but never to more.
 */
export function updateDefaultAmount(request: SplitRequest): PackSplit {
  const { packInfo, funds, isSipSelected, investingAmount, isModified } = request;
  const mode = modeOf(isSipSelected);
  const pack = packInfo[mode];
  const terms = funds.map((fund) => fund[mode]);
  const unit = unitOf(pack.multipleAmount, terms);
  const covered = unit > 0 ? unit * Math.floor(investingAmount / unit) : 0;
  const defaults = terms.map(({ defaultShares }) => covered * (defaultShares / 100));
  const steps = terms.map(({ multipleAmount }) => multipleAmount);

  let amounts = defaults.map((amount, place) => nearestMultiple(amount, steps[place] ?? 1));
  let rest = unit > 0 ? investingAmount % unit : 0;
  const isOwn = isModified?.[mode] ?? false;
  if ((isOwn || investingAmount < unit) && investingAmount >= pack.minAmount) {
    // The user's own shares apply to the whole amount, those of the pack only to multiples of its minimum.
    amounts = splitAboveMinimums(investingAmount - (isOwn ? 0 : investingAmount % (pack.minAmount || 1)), terms);
    // A fund may only be able to give back more than the excess. The others get the difference.
    removeExcess(sumOf(amounts) - investingAmount, amounts, terms);
    rest = investingAmount - sumOf(amounts);
  }
  if (rest > 0) distributeRest(rest - (investingAmount % pack.multipleAmount), amounts, steps);
  removeExcess(sumOf(amounts) - investingAmount, amounts, terms);

  return {
    packInfo: { ...packInfo, [mode]: { ...pack, defaultAmount: unit, adjustedAmount: covered } },
    funds: funds.map((fund, place) =>
      withAmounts(fund, mode, { defaultAmount: defaults[place], adjustedAmount: amounts[place] }),
    ),
  };
}

/** Keeps the user's own distribution and only updates the total. */
export function updateDefaultAmountForModifiedFunds({
  packInfo,
  funds,
  isSipSelected,
  investingAmount,
}: SplitRequest): PackSplit {
  const mode = modeOf(isSipSelected);
  const amounts = { ...packInfo[mode], defaultAmount: investingAmount, adjustedAmount: investingAmount };
  return { packInfo: { ...packInfo, [mode]: amounts }, funds };
}

/**
 * Percent a year, weighted by the default shares and not by the amounts. Null if a fund is too young to have returns:
 * it must not count as one that brought nothing.
 */
export function getReturnsLabel(isSipSelected: boolean, funds: readonly PackFund[]): number | null {
  const mode = modeOf(isSipSelected);
  const held = funds.filter((fund) => fund[mode].defaultShares > 0);
  if (!held.length || held.some(({ returnsValue }) => readFigure(returnsValue) === undefined)) return null;
  const sum = held.reduce((total, fund) => total + (Number(fund.returnsValue) * fund[mode].defaultShares) / 100, 0);
  return Math.sign(sum) * Math.round(Math.abs(sum));
}

interface Composition {
  default?: { risk?: string };
  riskRules?: readonly Readonly<Record<string, number | string>>[];
}

/** The risk of the last rule that the distribution meets; without one, the pack's own risk. */
export function getRiskLabel(
  packInfo: PackInfo,
  funds: readonly PackFund[],
  investingAmount: number,
  isSipSelected: boolean,
): string | undefined {
  const percents = new Map<string, number>();
  for (const fund of funds) {
    const category = fund.category ?? '';
    const percent = ((fund[modeOf(isSipSelected)].adjustedAmount ?? 0) / investingAmount) * 100;
    percents.set(category, (percents.get(category) ?? 0) + percent);
  }
  const composition = packInfo.composition as Composition | null | undefined;
  const fits = (rule: Readonly<Record<string, number | string>>) =>
    Object.entries(rule).some(([category, percent]) => (percents.get(category) ?? Number.NaN) >= Number(percent));
  return (composition?.riskRules?.filter(fits).at(-1)?.risk as string | undefined) ?? composition?.default?.risk;
}

interface Verdict {
  shouldShowError: boolean;
  message: string;
}

export function checkAndGetErrors({ isSipSelected, investingAmount, packInfo }: Omit<SplitRequest, 'funds'>): Verdict {
  const { minAmount, multipleAmount } = packInfo[modeOf(isSipSelected)];
  const written = NumberFormatUtils.convertAmountToIndianFormat;
  const least = minAmount > 0 ? `Min. Investment ${written(minAmount)}` : '';
  if (investingAmount < minAmount) return { shouldShowError: true, message: least };
  if (investingAmount % multipleAmount !== 0) {
    return {
      shouldShowError: true,
      message: `Investment amount should be multiple of ${written(multipleAmount)}`,
    };
  }
  if (investingAmount > MOST) {
    return { shouldShowError: true, message: `Investment amount can't be greater than ${written(MOST)}` };
  }
  return { shouldShowError: false, message: least };
}

/** Whether a fund was replaced or has another amount. */
export function isSplitChanged(isSipSelected: boolean, before: readonly PackFund[], now: readonly PackFund[]): boolean {
  const mode = modeOf(isSipSelected);
  const amountOf = (funds: readonly PackFund[], productId: string) =>
    funds.find((fund) => fund.productId === productId)?.[mode].adjustedAmount;
  return (
    before.length !== now.length ||
    before.some(({ productId, [mode]: { adjustedAmount } }) => amountOf(now, productId) !== adjustedAmount)
  );
}
