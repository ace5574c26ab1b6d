import { PROMISE_VALID_MS } from '@/platform/toast/types';
import { type DateValue, getFormattedDate } from '@/services/dates';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import type { Navigation } from '../navigation/types';

/**
 * What is told of something that was decided. Away from its screen the user may be looking at another one of its kind
 * by now, so there it is named.
 */
export const withSubject = (
  { isFocused }: Pick<Navigation, 'isFocused'>,
  name: string | null | undefined,
  text: string,
): string => (name && !isFocused() ? `${name}: ${text}` : text);

/**
 * How long it is told that something has worked which its page shows, too: whoever comes back there much later may read
 * something newer beside it.
 */
export const validBesidePage = ({ isFocused }: Pick<Navigation, 'isFocused'>): number | undefined =>
  isFocused() ? PROMISE_VALID_MS : undefined;

/** One of several orders or SIPs in a fund: another one may have been placed since. */
export const withSum = (fundName: string | null | undefined, rupees: number | null | undefined) =>
  fundName && rupees ? `${fundName}, ${RupeeFormatUtils.formatRupee02(rupees)}` : fundName;

/** One of several of the same sum, by a date that its row shows. */
export const withDate = (name: string | null | undefined, caption: string, date: DateValue) =>
  name && date ? `${name}, ${caption} ${getFormattedDate(date)}` : name;

/** One of several accounts at a bank. */
export const withNumber = (bankName: string | null | undefined, accountNo: string | null | undefined, digits = 4) =>
  bankName && accountNo ? `${bankName}, ${accountNo.slice(-digits)}` : bankName;

/** One of several folios in a fund; the fund alone where there is one. */
export const withFolio = <Name extends string | null | undefined>(fundName: Name, folioNumber: string | undefined) =>
  fundName && folioNumber ? `${fundName}, folio ${folioNumber}` : fundName;
