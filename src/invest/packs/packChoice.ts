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

/** The pack as its page has loaded it. It stays the default to which everything can be reset. */
export interface OfferedPack {
  packInfo: PackInfo;
  funds: readonly PackFund[];
  isSipSelected?: boolean;
}

type PerMode<T> = Readonly<Record<'sip' | 'lumpSum', T>>;

/** What the user has chosen so far. Each way to invest keeps its own amount and its own parts. */
export interface PackChoice extends PackSplit {
  isSipSelected: boolean;
  /** Day of the month; also there while one time is chosen. */
  sipDay: number;
  amounts: PerMode<number>;
  /** The user has given the amount out otherwise. */
  isModified: PerMode<boolean>;
}

export const amountOf = ({ isSipSelected, amounts }: PackChoice): number => amounts[modeOf(isSipSelected)];

/** What the funds come to, and so what is paid: whole steps of each, which may leave a little of the amount. */
export const paidOf = ({ isSipSelected, funds }: PackChoice): number =>
  funds.reduce((sum, fund) => sum + (fund[modeOf(isSipSelected)].adjustedAmount ?? 0), 0);

/** Whether the amount may be invested. Nobody pays more than the amount that they have chosen. */
export function judgeChoice(choice: PackChoice): ReturnType<typeof checkAndGetErrors> {
  const { isSipSelected, packInfo, sipDay } = choice;
  if (isSipSelected && !packInfo.allowedSipDates.includes(sipDay)) {
    return { shouldShowError: true, message: 'Please choose another investment date' };
  }
  const verdict = checkAndGetErrors({ ...choice, investingAmount: amountOf(choice) });
  const paid = paidOf(choice);
  if (verdict.shouldShowError || paid <= amountOf(choice)) return verdict;
  return { shouldShowError: true, message: `Min. Investment ${NumberFormatUtils.convertAmountToIndianFormat(paid)}` };
}

const splitAgain = (choice: PackChoice): PackChoice => ({
  ...choice,
  ...updateDefaultAmount({ ...choice, investingAmount: amountOf(choice) }),
});

export function startChoice({ packInfo, funds, isSipSelected: isSipAsked = false }: OfferedPack): PackChoice {
  // A pack may take only one of the two ways.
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

/** The days on offer may change while the form lies open. A chosen one that is gone has to be chosen anew. */
export const withSipDates = (choice: PackChoice, { packInfo: { allowedSipDates } }: OfferedPack): PackChoice => ({
  ...choice,
  packInfo: { ...choice.packInfo, allowedSipDates },
});

export function chooseMode(choice: PackChoice, isSipSelected: boolean): PackChoice {
  const mode = modeOf(isSipSelected);
  if (choice.isSipSelected === isSipSelected || !choice.packInfo[mode].enabled) return choice;
  const chosen = { ...choice, isSipSelected };
  // Parts that the user has given out stand, whatever else they have looked at.
  return choice.isModified[mode] && paidOf(chosen) === choice.packInfo[mode].adjustedAmount
    ? chosen
    : splitAgain(chosen);
}

export const chooseAmount = (choice: PackChoice, amount: number): PackChoice =>
  amount === amountOf(choice)
    ? choice
    : splitAgain({ ...choice, amounts: { ...choice.amounts, [modeOf(choice.isSipSelected)]: amount } });

/** The split with which this way to invest begins. */
const offeredFunds = (offered: OfferedPack, isSipSelected: boolean) => startChoice({ ...offered, isSipSelected }).funds;

/** The amount of which parts are paid. The least one itself comes to a little less in whole steps of the funds. */
function amountFor(paid: number, offered: OfferedPack, isSipSelected: boolean): number {
  const { minAmount } = offered.packInfo[modeOf(isSipSelected)];
  const least = paidOf(chooseAmount(startChoice({ ...offered, isSipSelected }), minAmount));
  return paid < least ? paid : Math.max(paid, minAmount);
}

/** Takes over the parts as the user has given them out; the whole is what they come to. */
export function applyFunds(choice: PackChoice, offered: OfferedPack, funds: readonly PackFund[]): PackChoice {
  const { isSipSelected, packInfo } = choice;
  const mode = modeOf(isSipSelected);
  const investingAmount = paidOf({ ...choice, funds });
  const isChanged = isSplitChanged(isSipSelected, offeredFunds(offered, isSipSelected), funds);
  return {
    ...choice,
    ...updateDefaultAmountForModifiedFunds({ packInfo, funds, isSipSelected, investingAmount }),
    // What was typed for the other way to invest stays.
    amounts: { ...choice.amounts, [mode]: amountFor(investingAmount, offered, isSipSelected) },
    isModified: { ...choice.isModified, [mode]: isChanged },
  };
}

/** Whether leaving would lose something: what is on view, or parts given out for the other way to invest. */
export const isChoiceChanged = ({ isSipSelected, funds, isModified }: PackChoice, offered: OfferedPack): boolean =>
  isModified[modeOf(!isSipSelected)] || isSplitChanged(isSipSelected, offeredFunds(offered, isSipSelected), funds);
