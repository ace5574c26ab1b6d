import { retryOnce } from '@/api/retryOnce';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { settings } from '@/services/settings';
import { senderTo } from '@/workflow/sender';
import type { EriCredentials } from './types';

const QUERY = `query ($financialYear: Int, $entityIndex: Int) {
  user { baseEntity(financialYear: $financialYear, entityIndex: $entityIndex) {
    permanentInfo { fullName pan fatherName }
    filingInfo { hasFiled acknowledgmentNumber hasEverified }
    dastrelClientDetails { isClientValid prefilledFieldsCount }
    paywallSection { isPaywallEnabled isPaymentPending }
  } }
}`;

/** A record of which the server may leave out any value, or all. */
type Sent<T> = { [Name in keyof T]?: T[Name] | null } | null;

export interface FilingInfo {
  hasFiled: boolean;
  /** "--" if the server has none. */
  acknowledgmentNumber: string;
  hasEverified: boolean;
  /** The user is a client of the intermediary. */
  isClientValid: boolean;
  /** Number of fields that were imported from the tax office. */
  prefilledFieldsCount: number;
  person: Sent<{ fullName: string; pan: string; fatherName: string }>;
  /** The filing plan is paid. */
  isPaid: boolean;
  /** The filing plan still has to be paid. */
  isToPay: boolean;
}

interface Entity {
  permanentInfo: FilingInfo['person'];
  filingInfo: Sent<Pick<FilingInfo, 'hasFiled' | 'acknowledgmentNumber' | 'hasEverified'>>;
  dastrelClientDetails: Sent<Pick<FilingInfo, 'isClientValid' | 'prefilledFieldsCount'>>;
  paywallSection: Sent<{ isPaywallEnabled: boolean; isPaymentPending: boolean }>;
}

/**
 * Reads the state of the return, for example to find out what came of a request whose answer got lost. Rejects if the
 * server can't be reached.
 */
export async function readFilingInfo({ sid, ay, entity }: EriCredentials): Promise<FilingInfo> {
  const send = senderTo(settings.FILING_GRAPHQL_API, { sid });
  const variables = { financialYear: ay - 1, entityIndex: entity };
  const answer = await retryOnce(() => send({ query: QUERY, variables }));
  const {
    permanentInfo: person,
    filingInfo,
    dastrelClientDetails,
    paywallSection,
  } = (answer as { user: { baseEntity: Entity } }).user.baseEntity;
  const { isPaywallEnabled, isPaymentPending } = paywallSection ?? {};
  // What is missing counts as "no", as on the pages of the return.
  return {
    person,
    hasFiled: filingInfo?.hasFiled === true,
    acknowledgmentNumber: filingInfo?.acknowledgmentNumber || NO_FIGURE,
    hasEverified: filingInfo?.hasEverified === true,
    isClientValid: dastrelClientDetails?.isClientValid === true,
    prefilledFieldsCount: dastrelClientDetails?.prefilledFieldsCount ?? 0,
    isPaid: isPaywallEnabled === true && isPaymentPending === false,
    isToPay: isPaywallEnabled === true && isPaymentPending === true,
  };
}
