import { settings } from '@/services/settings';
import { senderTo } from '@/workflow/sender';
import type { EriCredentials } from './types';

const QUERY = `query ($financialYear: Int, $entityIndex: Int) {
  user { baseEntity(financialYear: $financialYear, entityIndex: $entityIndex) {
    filingInfo { hasFiled acknowledgmentNumber hasEverified }
  } }
}`;

interface FilingInfo {
  hasFiled: boolean;
  acknowledgmentNumber: string | null;
  hasEverified: boolean;
}

/** What the return itself says, for when the intermediary's answer got lost. Fails when the server can't be asked. */
export async function readFilingInfo({ sid, ay, entity }: EriCredentials): Promise<FilingInfo> {
  const send = senderTo(settings.FILING_GRAPHQL_API, { sid });
  const answer = await send({ query: QUERY, variables: { financialYear: ay - 1, entityIndex: entity } });
  return (answer as { user: { baseEntity: { filingInfo: FilingInfo } } }).user.baseEntity.filingInfo;
}
