import { ConsentType } from '@/names/enums';

/** The terms and the privacy policy of one company. */
export interface ConsentPair {
  tncType: ConsentType;
  privacyType: ConsentType;
}

const PLATFORM = { tncType: ConsentType.TermsAndConditions, privacyType: ConsentType.PrivacyPolicy };
const ITR = { tncType: ConsentType.TermsAndConditionsITR, privacyType: ConsentType.PrivacyPolicyITR };
const ERI = { tncType: ConsentType.TermsAndConditionsERI, privacyType: ConsentType.PrivacyPolicyERI };

/** The longer names contain the shorter ones, so they must come first. */
const BY_LENGTH = [ITR, ERI, PLATFORM].flatMap((pair) => [
  { type: pair.tncType, pair },
  { type: pair.privacyType, pair },
]);

/** The document that an address names, with the pair that it belongs to. */
export const consentNamedIn = (address: string) => BY_LENGTH.find(({ type }) => address.includes(type.toLowerCase()));

export function headingPrefix(tncType: ConsentType): string {
  if (tncType === ITR.tncType) return 'Tallix ITR Platform ';
  return tncType === ERI.tncType ? 'Brenvik ' : '';
}

/** The pair that the screen's last link opens, and the company's name in that link. */
export const otherPair = (tncType: ConsentType): { pair: ConsentPair; name: string } =>
  tncType === ITR.tncType ? { pair: ERI, name: 'Brenvik' } : { pair: ITR, name: 'Tallix ITR Technology Platform' };
