import type { ApolloClient } from '@apollo/client';
import { GetConsentVersionsAndAcceptedConsentsDocument } from '@/api/documents/consents.generated';
import { USER_CONSENT_MF } from '@/names/storageKeys';
import { removeItem, retrieveMultiData, storeData } from '@/services/storage';
import { acceptConsents } from './acceptConsents';
import { investingTerms, reportedVersions } from './versions';

/** For a user who has agreed to the terms on this device: reports and stores versions that have changed since. */
export async function compareVersions(client: ApolloClient): Promise<void> {
  const { data } = await client.query({
    query: GetConsentVersionsAndAcceptedConsentsDocument,
    fetchPolicy: 'network-only',
  });
  const inForce = data?.consents ?? [];

  if (data?.userConsent) {
    const acceptedVersion = investingTerms(inForce, data.userConsent);
    if (acceptedVersion === null) await removeItem(USER_CONSENT_MF);
    else if (acceptedVersion !== undefined) await storeData(USER_CONSENT_MF, acceptedVersion);
  }

  const storedVersions = await retrieveMultiData(inForce.map(({ consentType }) => consentType));
  const hasChanged = inForce.some(({ consentVersion }, index) => storedVersions[index] !== consentVersion);
  if (hasChanged) await acceptConsents(client, reportedVersions(inForce), inForce);
}
