import { Color, type ColorToken } from '@/names/colors';
import { type DateValue, getDateAndMonthStr, getFormattedDate, processDate } from '@/services/dates';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import type { RedemptionMode } from './exitLoad';
import type { RedemptionDetails, RedemptionFigures } from './redemptionEntry';

/** The facts around a redemption. Each of them has a sheet that explains it, except for the returns. */
export const REDEMPTION_COMPONENTS = {
  COMPONENT_APPLICABLE_NAV: 'applicableNav',
  COMPONENT_EXPECTED_NAV: 'expectedNav',
  COMPONENT_ABSOLUTE_RETURN: 'absReturn',
  COMPONENT_XIRR: 'xirr',
  COMPONENT_REDEEMABLE_AMOUNT: 'redeemableAmt',
  COMPONENT_REDEEMABLE_UNITS: 'redeemableUnits',
  COMPONENT_EXIT_LOAD: 'exitLoad',
  COMPONENT_MORE_DETAILS: 'moreDetails',
} as const;
export type RedemptionComponent = (typeof REDEMPTION_COMPONENTS)[keyof typeof REDEMPTION_COMPONENTS];

/** The names of the sheets in analytics. */
export const ANALYTICS_COMPONENT_TITLE_MAP: Partial<Record<RedemptionComponent, string>> = {
  applicableNav: 'Applicable NAV date',
  expectedNav: 'Expected completion',
  redeemableAmt: 'Redeemable Amount',
  redeemableUnits: 'Redeemable Units',
  exitLoad: 'Exit Load',
  moreDetails: 'More details',
};

export interface InvestmentInfo {
  identifier: RedemptionComponent;
  title: string;
  value: string;
  /** The default text colour if it is missing. */
  valueColor?: ColorToken;
  icon?: 'up' | 'down';
  moreInfoAvailable?: boolean;
}

type Figure = number | null | undefined;

function redeemableInfo(mode: RedemptionMode, amount: Figure, units: Figure, decimals?: number): InvestmentInfo {
  if (mode === 'units') {
    const value = units?.toFixed(3) ?? NO_FIGURE;
    return { identifier: 'redeemableUnits', title: 'Redeemable Units', value, moreInfoAvailable: true };
  }
  const text = decimals ? amount?.toFixed(decimals) : amount?.toString();
  const value = text ? `₹ ${NumberFormatUtils.formatRupee(text)}` : NO_FIGURE;
  return { identifier: 'redeemableAmt', title: 'Redeemable Amount', value, moreInfoAvailable: true };
}

/** A return that is not known shows "--" instead of 0, such as the yearly one of a young holding. */
function returnInfo(identifier: RedemptionComponent, title: string, rate: Figure, decimals?: number): InvestmentInfo {
  if (typeof rate !== 'number') return { identifier, title, value: NO_FIGURE };
  const isGain = rate >= 0;
  return {
    identifier,
    title,
    value: `${decimals === undefined ? rate : rate.toFixed(decimals)} %`,
    valueColor: isGain ? Color.Green2 : Color.Red3,
    icon: isGain ? 'up' : 'down',
  };
}

const yearlyInfo = (xirr: Figure) => returnInfo('xirr', 'XIRR (annual return) ', xirr, 2);

const explained = (identifier: RedemptionComponent, title: string, value: string): InvestmentInfo => ({
  identifier,
  title,
  value,
  moreInfoAvailable: true,
});

/** "₹ 1250.00", ungrouped on purpose; "-" if the fund house has not published its charges yet. */
export const exitLoadText = (exitLoad: number | undefined): string =>
  exitLoad === undefined ? '-' : `₹ ${exitLoad.toFixed(2)}`;

/** The facts around a redemption in the order in which they are shown, two on each line. */
export function getInvestmentInfoList(
  { transactionalDetails, timelines }: Pick<RedemptionDetails, 'transactionalDetails' | 'timelines'>,
  mode: RedemptionMode,
  { exitLoad }: RedemptionFigures,
): InvestmentInfo[] {
  const { redeemableAmount, redeemableUnits, returnPercentage, xirr } = transactionalDetails ?? {};
  return [
    redeemableInfo(mode, redeemableAmount, redeemableUnits),
    {
      ...explained('exitLoad', 'Exit load', exitLoadText(exitLoad)),
      valueColor: exitLoad ? Color.Red3 : undefined,
    },
    explained('applicableNav', 'Applicable NAV date', timelines?.applicableNavDate ?? ''),
    explained('expectedNav', 'Expected completion', timelines?.expectedCompletionDate ?? ''),
    returnInfo('absReturn', 'Absolute return', returnPercentage),
    yearlyInfo(xirr),
  ];
}

export interface VirtualHolding {
  redeemableUnits?: Figure;
  redeemableAmount?: Figure;
  absoluteReturn?: Figure;
  xirr?: Figure;
}

/** The same for practice money, which is sold at once and without charges. */
export function getInvestmentInfoListForVirtualInvestment(
  { redeemableAmount, redeemableUnits, absoluteReturn, xirr }: VirtualHolding,
  mode: RedemptionMode,
): InvestmentInfo[] {
  const today = getFormattedDate(Date.now());
  return [
    redeemableInfo(mode, redeemableAmount, redeemableUnits, 2),
    { identifier: 'applicableNav', title: 'Applicable NAV date', value: today },
    { identifier: 'expectedNav', title: 'Expected completion', value: today },
    returnInfo('absReturn', 'Absolute return', absoluteReturn, 2),
    yearlyInfo(xirr),
  ];
}

const FINAL_AMOUNT = 'Final amount will depend on NAV date as confirmed by fund house';
const monthsOf = (date: Date) => date.getUTCFullYear() * 12 + date.getUTCMonth();

/** Names the date of the NAV that the amounts are based on, with the year if it is more than a month ago. */
export function getCurrentNavMessage(navDate: DateValue): string {
  if (!navDate) return FINAL_AMOUNT;
  const isOld = monthsOf(new Date()) - monthsOf(processDate(navDate)) > 1;
  return `Amounts shown are as per NAV of ${isOld ? getFormattedDate(navDate) : getDateAndMonthStr(navDate)}. ${FINAL_AMOUNT}.`;
}
