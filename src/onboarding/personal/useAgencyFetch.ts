import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { GetUserDetailsDocument } from '@/api/documents/account.generated';
import { useFetchAndUpdateDetailsFromNdmlMutation } from '@/api/documents/kyc.generated';
import { NotSent, readFailure } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { noteAccepted } from '@/api/writeAccepted';
import { warnIfOtherPan } from '@/app/user/otherPan';
import { noteSaved, storeInRecord, USER_RECORD } from '@/app/user/userRecord';
import { type FieldMessages, fetchUserRecord, messagesFor, SAVING_UNKNOWN } from '@/app/user/useSaveUserDetails';
import { EVENT_API_RESPONSE } from '@/names/events';
import { NdmlUpdateSimplifiedStatus } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { FETCH_FAILED, getErrorMessageByCode } from './agencyAnswers';

export type AgencyOutcome =
  /** Everything that the agency knows of the user is saved. */
  | { is: 'verified' }
  /** The PAN is saved, but its holder has no KYC. */
  | { is: 'withoutKyc' }
  | { is: 'failed'; message: string; fields?: FieldMessages | null }
  /** The server did not respond. Unless the message says that nothing was sent, the PAN may be saved. */
  | { is: 'unknown'; message: string }
  /** Nothing was sent, and the user has read why: they are offline, or another PAN was saved meanwhile. */
  | { is: 'offline' };

/** The fields that the agency's data change. Errors of other fields are ignored. */
const CHANGED_FIELDS = { userDetail: { userPersonalDetails: { fullName: '', pincode: '', pan: '', dateOfBirth: '' } } };
const SAVED_OUTCOMES: Partial<Record<string, AgencyOutcome>> = {
  [NdmlUpdateSimplifiedStatus.VALID_AND_KYC_VERIFIED_DETAILS_UDPATED]: { is: 'verified' },
  [NdmlUpdateSimplifiedStatus.VALID_USER_NO_KYC_DETAILS_UPDATED]: { is: 'withoutKyc' },
};
const LABEL = { label: 'Update through NDML API' };

/** Has the server copy the details that the KYC agency has for a PAN into the user's record. */
export function useAgencyFetch() {
  const client = useApolloClient();
  const [update] = useFetchAndUpdateDetailsFromNdmlMutation();
  const [isFetching, setFetching] = useState(false);

  async function send(panNumber: string, birthDate: string, replaceable: ReadonlySet<string>): Promise<AgencyOutcome> {
    const dateOfBirth = birthDate.split('-').reverse().join('-');
    try {
      const variables = { updateInput: { panNumber, dateOfBirth } };
      const answer = await oneAtATime(USER_RECORD, async () => {
        const now = await fetchUserRecord(client);
        const stored = now.userDetails?.entity?.userPersonalDetails?.pan;
        if (stored && !replaceable.has(stored) && warnIfOtherPan(now, panNumber)) return undefined;
        const userPersonalDetails = { pan: panNumber, dateOfBirth: birthDate, fullName: undefined };
        return storeInRecord(client, { userPersonalDetails }, () => update({ variables }));
      });
      if (!answer) return { is: 'offline' };
      const { data } = answer;
      const { status, error, simplifiedStatus, userDetails } = data?.fetchAndUpdateUserDetailsThroughNDML ?? {};
      recordEvent({
        eventName: EVENT_API_RESPONSE,
        extraInfo: { ...LABEL, success: true, status, error, simplifiedStatus },
      });
      const saved = SAVED_OUTCOMES[simplifiedStatus ?? ''];
      const fields = messagesFor(CHANGED_FIELDS, userDetails?.errors);
      if (userDetails && !fields) {
        noteAccepted();
        const { pan, dateOfBirth: born, fullName } = userDetails.entity?.userPersonalDetails ?? {};
        if (saved) noteSaved(client, { userPersonalDetails: { pan, dateOfBirth: born, fullName } });
        client.writeQuery({ query: GetUserDetailsDocument, data: { userDetails } });
      }
      return saved ?? { is: 'failed', message: getErrorMessageByCode(error), fields };
    } catch (error) {
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { ...LABEL, success: false, error: String(error) } });
      if (error instanceof NotSent) return { is: 'unknown', message: error.message };
      const failure = readFailure(error);
      if (failure.kind === 'offline') return { is: failure.kind };
      if (failure.kind === 'unreachable') return { is: 'unknown', message: SAVING_UNKNOWN };
      return { is: 'failed', message: failure.text ?? FETCH_FAILED };
    }
  }

  /** The birth date as "YYYY-MM-DD". `replaceable` are the saved PANs that this one may replace. */
  async function fetchDetails(...asked: Parameters<typeof send>): Promise<AgencyOutcome> {
    setFetching(true);
    try {
      return await send(...asked);
    } finally {
      setFetching(false);
    }
  }
  return { fetchDetails, isFetching };
}
