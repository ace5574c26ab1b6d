import { retryOnce } from '@/api/retryOnce';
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

export interface FilingInfo {
  hasFiled: boolean;
  acknowledgmentNumber: string | null;
  hasEverified: boolean;
  /** The user is a client of the intermediary. */
  isClientValid: boolean;
  /** Number of fields that were imported from the tax office. */
  prefilledFieldsCount: number;
  person: { fullName: string | null; pan: string | null; fatherName: string | null };
  /** The filing plan is paid. */
  isPaid: boolean;
  /** The filing plan still has to be paid. */
  isToPay: boolean;
}

interface Entity {
  permanentInfo: FilingInfo['person'];
  filingInfo: Pick<FilingInfo, 'hasFiled' | 'acknowledgmentNumber' | 'hasEverified'>;
  dastrelClientDetails: Pick<FilingInfo, 'isClientValid' | 'prefilledFieldsCount'>;
  paywallSection: { isPaywallEnabled: boolean; isPaymentPending: boolean };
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
  const { isPaywallEnabled, isPaymentPending } = paywallSection;
  return {
    person,
    ...filingInfo,
    ...dastrelClientDetails,
    isPaid: isPaywallEnabled && !isPaymentPending,
    isToPay: isPaywallEnabled && isPaymentPending,
  };
}
