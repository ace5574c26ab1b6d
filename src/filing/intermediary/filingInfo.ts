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
  /** The company that hands in the returns knows the user. */
  isClientValid: boolean;
  /** How much of the return the tax office has told. */
  prefilledFieldsCount: number;
  person: { fullName: string | null; pan: string | null; fatherName: string | null };
  /** The plan that the return is filed with is paid for. */
  isPaid: boolean;
  /** It is still to be paid for. */
  isToPay: boolean;
}

interface Entity {
  permanentInfo: FilingInfo['person'];
  filingInfo: Pick<FilingInfo, 'hasFiled' | 'acknowledgmentNumber' | 'hasEverified'>;
  dastrelClientDetails: Pick<FilingInfo, 'isClientValid' | 'prefilledFieldsCount'>;
  paywallSection: { isPaywallEnabled: boolean; isPaymentPending: boolean };
}

/** What the return itself says, for when an answer got lost. Fails when the server can't be asked. */
export async function readFilingInfo({ sid, ay, entity }: EriCredentials): Promise<FilingInfo> {
  const send = senderTo(settings.FILING_GRAPHQL_API, { sid });
  const answer = await send({ query: QUERY, variables: { financialYear: ay - 1, entityIndex: entity } });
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
