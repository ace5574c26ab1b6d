import type { ApolloClient } from '@apollo/client';
import { GetConsentVersionsAndAcceptedConsentsDocument } from '@/api/documents/consents.generated';
import { USER_CONSENT_MF } from '@/names/storageKeys';
import { removeItem, retrieveMultiData, storeData } from '@/services/storage';
import { acceptConsents } from './acceptConsents';
import { investingTerms, reportedVersions } from './versions';

/** For a user who has agreed on this device: takes note of texts that changed since. */
export async function compareVersions(client: ApolloClient): Promise<void> {
  const { data } = await client.query({
    query: GetConsentVersionsAndAcceptedConsentsDocument,
    fetchPolicy: 'network-only',
  });
  const inForce = data?.consents ?? [];

  if (data?.userConsent) {
    const noted = investingTerms(inForce, data.userConsent);
    if (noted === null) await removeItem(USER_CONSENT_MF);
    else if (noted !== undefined) await storeData(USER_CONSENT_MF, noted);
  }

  const known = await retrieveMultiData(inForce.map(({ consentType }) => consentType));
  const hasChanged = inForce.some(({ consentVersion }, index) => known[index] !== consentVersion);
  if (hasChanged) await acceptConsents(client, reportedVersions(inForce), inForce);
}
