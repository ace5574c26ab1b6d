import { STATUS_VALID_MS } from '@/platform/toast/types';
import { type DateValue, getFormattedDate } from '@/services/dates';
import { isSIP } from '@/services/fundUtils';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import type { Navigation } from '../navigation/types';

/**
 * Puts the name of what a message is about before its text if the user has left the screen: they may be looking at
 * another fund or order by then.
 */
export const withSubject = (
  { isFocused }: Pick<Navigation, 'isFocused'>,
  name: string | null | undefined,
  text: string,
): string => (name && !isFocused() ? `${name}: ${text}` : text);

/**
 * The `validFor` of a success message whose page shows the result too: if the user comes back to the phone much later,
 * the page may show something newer.
 */
export const validBesidePage = ({ isFocused }: Pick<Navigation, 'isFocused'>): number | undefined =>
  isFocused() ? STATUS_VALID_MS : undefined;

/** Names one of several orders or SIPs in a fund. */
export const withSum = (fundName: string | null | undefined, rupees: number | null | undefined) =>
  fundName && rupees ? `${fundName}, ${RupeeFormatUtils.formatRupee02(rupees)}` : fundName;

/** Tells an ordered SIP from a single investment in the same fund. */
export const withKind = (fundName: string | null | undefined, type: string | null | undefined) =>
  fundName && isSIP(type) ? `${fundName} SIP` : fundName;

/** Names one of several with the same sum, by the date that its row shows. */
export const withDate = (name: string | null | undefined, caption: string, date: DateValue) =>
  name && date ? `${name}, ${caption} ${getFormattedDate(date)}` : name;

/** Names one of several accounts at a bank. */
export const withNumber = (bankName: string | null | undefined, accountNo: string | null | undefined, digits = 4) =>
  bankName && accountNo ? `${bankName}, ${accountNo.slice(-digits)}` : bankName;

/** Names one of several folios in a fund. */
export const withFolio = <Name extends string | null | undefined>(fundName: Name, folioNumber: string | undefined) =>
  fundName && folioNumber ? `${fundName}, folio ${folioNumber}` : fundName;
