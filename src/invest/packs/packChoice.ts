import { NumberFormatUtils } from '@/services/numberFormat';
import {
  checkAndGetErrors,
  isSplitChanged,
  modeOf,
  type PackFund,
  type PackInfo,
  type PackSplit,
  updateDefaultAmount,
  updateDefaultAmountForModifiedFunds,
} from './PacksFlowInvestmentDetailsScreenUtils';

/** The pack as the previous page has loaded it: the default to which everything can be reset. */
export interface OfferedPack {
  packInfo: PackInfo;
  funds: readonly PackFund[];
  isSipSelected?: boolean;
}

type PerMode<T> = Readonly<Record<'sip' | 'lumpSum', T>>;

/** What the user has chosen so far. SIP and one-time each keep their own amount and distribution. */
export interface PackChoice extends PackSplit {
  isSipSelected: boolean;
  /** Day of the month. It is kept while one-time is selected. */
  sipDay: number;
  amounts: PerMode<number>;
  /** The user has changed the distribution. */
  isModified: PerMode<boolean>;
}

export const amountOf = ({ isSipSelected, amounts }: PackChoice): number => amounts[modeOf(isSipSelected)];

/** The sum that is paid. As funds only take whole steps, it may be slightly less than the chosen amount. */
export const paidOf = ({ isSipSelected, funds }: PackChoice): number =>
  funds.reduce((sum, fund) => sum + (fund[modeOf(isSipSelected)].adjustedAmount ?? 0), 0);

/** Whether the choice can be ordered. The user must never pay more than the amount that they entered. */
export function validateChoice(choice: PackChoice): ReturnType<typeof checkAndGetErrors> {
  const { isSipSelected, packInfo, sipDay } = choice;
  if (isSipSelected && !packInfo.allowedSipDates.includes(sipDay)) {
    return { shouldShowError: true, message: 'Please choose another investment date' };
  }
  const verdict = checkAndGetErrors({ ...choice, investingAmount: amountOf(choice) });
  const paid = paidOf(choice);
  if (verdict.shouldShowError) return verdict;
  // The server may name no minimum, or no shares of the funds.
  if (paid === 0) return { shouldShowError: true, message: 'This amount cannot be invested in the pack' };
  if (paid <= amountOf(choice)) return verdict;
  return { shouldShowError: true, message: `Min. Investment ${NumberFormatUtils.convertAmountToIndianFormat(paid)}` };
}

const splitAgain = (choice: PackChoice): PackChoice => ({
  ...choice,
  ...updateDefaultAmount({ ...choice, investingAmount: amountOf(choice) }),
});

export function startChoice({ packInfo, funds, isSipSelected: isSipAsked = false }: OfferedPack): PackChoice {
  // A pack may offer only one of the two modes.
  const isSipSelected = packInfo[modeOf(isSipAsked)].enabled ? isSipAsked : packInfo.sip.enabled;
  return splitAgain({
    packInfo,
    funds,
    isSipSelected,
    sipDay: packInfo.allowedSipDates[0] ?? 0,
    amounts: { sip: packInfo.sip.defaultAmount || 0, lumpSum: packInfo.lumpSum.defaultAmount || 0 },
    isModified: { sip: false, lumpSum: false },
  });
}

/**
 * Updates the offered SIP dates, which may change while the form is open. If the chosen day is gone, the user has to
 * choose another one.
 */
export const withSipDates = (choice: PackChoice, { packInfo: { allowedSipDates } }: OfferedPack): PackChoice => ({
  ...choice,
  packInfo: { ...choice.packInfo, allowedSipDates },
});

export function chooseMode(choice: PackChoice, isSipSelected: boolean): PackChoice {
  const mode = modeOf(isSipSelected);
  if (choice.isSipSelected === isSipSelected || !choice.packInfo[mode].enabled) return choice;
  const chosen = { ...choice, isSipSelected };
  // A distribution that the user has changed is kept when they return to its mode.
  return choice.isModified[mode] && paidOf(chosen) === choice.packInfo[mode].adjustedAmount
    ? chosen
    : splitAgain(chosen);
}

export const chooseAmount = (choice: PackChoice, amount: number): PackChoice =>
  amount === amountOf(choice)
    ? choice
    : splitAgain({ ...choice, amounts: { ...choice.amounts, [modeOf(choice.isSipSelected)]: amount } });

/** The initial distribution for this mode. */
const offeredFunds = (offered: OfferedPack, isSipSelected: boolean) => startChoice({ ...offered, isSipSelected }).funds;

/**
 * The amount to show for a sum that is paid. In whole steps of the funds, even the pack's minimum comes to slightly
 * less, so such a sum counts as the minimum.
 */
function amountFor(paid: number, offered: OfferedPack, isSipSelected: boolean): number {
  const { minAmount } = offered.packInfo[modeOf(isSipSelected)];
  const least = paidOf(chooseAmount(startChoice({ ...offered, isSipSelected }), minAmount));
  return paid < least ? paid : Math.max(paid, minAmount);
}

/** Applies the distribution that the user has set. Its sum becomes the amount. */
export function applyFunds(choice: PackChoice, offered: OfferedPack, funds: readonly PackFund[]): PackChoice {
  const { isSipSelected, packInfo } = choice;
  const mode = modeOf(isSipSelected);
  const investingAmount = paidOf({ ...choice, funds });
  const isChanged = isSplitChanged(isSipSelected, offeredFunds(offered, isSipSelected), funds);
  return {
    ...choice,
    ...updateDefaultAmountForModifiedFunds({ packInfo, funds, isSipSelected, investingAmount }),
    // The amount of the other mode is kept.
    amounts: { ...choice.amounts, [mode]: amountFor(investingAmount, offered, isSipSelected) },
    isModified: { ...choice.isModified, [mode]: isChanged },
  };
}

/** Whether the user would lose changes by leaving: in the current mode, or a changed distribution in the other one. */
export const isChoiceChanged = ({ isSipSelected, funds, isModified }: PackChoice, offered: OfferedPack): boolean =>
  isModified[modeOf(!isSipSelected)] || isSplitChanged(isSipSelected, offeredFunds(offered, isSipSelected), funds);
