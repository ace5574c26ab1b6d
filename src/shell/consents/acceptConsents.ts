import type { ApolloClient } from '@apollo/client';
import { AddOrUpdateConsentsDocument, GetConsentVersionsDocument } from '@/api/documents/consents.generated';
import { retryOnce } from '@/api/retryOnce';
import { EVENT_CONSENT_ACCEPTED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { whileSessionLasts } from '@/services/sessionSpan';
import { storeMultiData } from '@/services/storage';
import type { ConsentVersion } from './versions';

export async function consentsInForce(client: ApolloClient): Promise<readonly ConsentVersion[]> {
  const { data } = await client.query({ query: GetConsentVersionsDocument, fetchPolicy: 'network-only' });
  if (!data?.consents) throw new Error('The server named no terms.');
  return data.consents;
}

/** Sends the accepted versions to the server. The device stores the current versions only after that. */
export async function acceptConsents(
  client: ApolloClient,
  accepted: readonly ConsentVersion[],
  inForce: readonly ConsentVersion[],
): Promise<boolean> {
  const consentRequests = accepted.map(({ consentType, consentVersion }) => ({ consentType, consentVersion }));
  // The user may sign out before the server responds.
  const isStored = await whileSessionLasts(
    retryOnce(() => client.mutate({ mutation: AddOrUpdateConsentsDocument, variables: { consentRequests } })),
  )
    .then(({ data }) => Boolean(data?.addOrUpdateConsents))
    .catch(() => false);
  if (isStored) await storeMultiData(inForce.map(({ consentType, consentVersion }) => [consentType, consentVersion]));
  recordEvent({ eventName: EVENT_CONSENT_ACCEPTED, extraInfo: { status: isStored ? 'success' : 'failed' } });
  return isStored;
}
