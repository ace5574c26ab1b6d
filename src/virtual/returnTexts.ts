import { Color, type ColorToken } from '@/names/colors';
import { NO_FIGURE, RupeeFormatUtils } from '@/services/rupeeFormat';
import type { FolioInfo } from './VirtualPortfolioLandingPageUtils';

const { formatRupee02 } = RupeeFormatUtils;

type Figure = number | null | undefined;

export interface ReturnText {
  amount: string;
  /** In brackets, or empty. */
  percentage: string;
  color: ColorToken;
}

const UNKNOWN: ReturnText = { amount: NO_FIGURE, percentage: '', color: Color.InactiveIcon };

const isMissing = (value: Figure): value is null | undefined => value === null || value === undefined;

/** The overall returns. Here 0 is not coloured as a gain. */
export function overallReturns({ returnValue, returnPercentage }: FolioInfo): ReturnText {
  if (isMissing(returnValue)) return UNKNOWN;
  const plus = returnValue > 0 ? '+ ' : '';
  return {
    amount: plus + formatRupee02(returnValue, true),
    percentage: isMissing(returnPercentage) ? '' : `(${plus}${returnPercentage}%)`,
    color: plus ? Color.Text13 : Color.Text12,
  };
}

const plusOf = (value: number) => (value < 0 ? '' : '+ ');
const colorOf = (value: number) => (value < 0 ? Color.Text12 : Color.Text13);

function returnText(value: Figure, percentage: Figure): ReturnText {
  if (isMissing(value)) return UNKNOWN;
  return {
    amount: plusOf(value) + formatRupee02(value, true),
    percentage: isMissing(percentage) ? '' : `(${plusOf(percentage)}${percentage}%)`,
    color: colorOf(value),
  };
}

/** The other returns, one for each page of the card. Here 0 is coloured as a gain. */
export function returnPages(page: FolioInfo): (ReturnText & { label: string })[] {
  const { xirr } = page;
  const yearly = isMissing(xirr)
    ? UNKNOWN
    : { amount: `${plusOf(xirr)}${xirr}%`, percentage: '', color: colorOf(xirr) };
  return [
    { label: 'XIRR (Annual Returns)', ...yearly },
    { label: '1 Day Returns', ...returnText(page.return1dayValue, page.return1dayPercentage) },
    { label: '1 Month Returns', ...returnText(page.return1monthValue, page.return1monthPercentage) },
  ];
}
