import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { GetUserDetailsDocument } from '@/api/documents/account.generated';
import { useFetchAndUpdateDetailsFromNdmlMutation } from '@/api/documents/kyc.generated';
import { NotSent, readFailure } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { noteAccepted } from '@/api/writeAccepted';
import { isOtherPan } from '@/app/user/otherPan';
import { noteSaved, storeInRecord, USER_RECORD } from '@/app/user/userRecord';
import { type FieldMessages, messagesFor, recordNow, SAVING_UNKNOWN } from '@/app/user/useSaveUserDetails';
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
  /** Nobody answered. Unless nothing was sent at all, the PAN may be saved all the same. */
  | { is: 'unknown'; message: string }
  /** Nothing was sent, and the user knows why: they are offline, or another PAN was saved meanwhile. */
  | { is: 'offline' };

/** What the agency may have changed: only a refusal of these counts. */
const SENT = { userDetail: { userPersonalDetails: { fullName: '', pincode: '', pan: '', dateOfBirth: '' } } };
const TAKEN: Partial<Record<string, AgencyOutcome>> = {
  [NdmlUpdateSimplifiedStatus.VALID_AND_KYC_VERIFIED_DETAILS_UDPATED]: { is: 'verified' },
  [NdmlUpdateSimplifiedStatus.VALID_USER_NO_KYC_DETAILS_UPDATED]: { is: 'withoutKyc' },
};
const LABEL = { label: 'Update through NDML API' };

/** Has the server take over what the KYC agency knows of a PAN. */
export function useAgencyFetch() {
  const client = useApolloClient();
  const [update] = useFetchAndUpdateDetailsFromNdmlMutation();
  const [isFetching, setFetching] = useState(false);

  async function send(panNumber: string, birthDate: string, known: ReadonlySet<string>): Promise<AgencyOutcome> {
    const dateOfBirth = birthDate.split('-').reverse().join('-');
    try {
      const variables = { updateInput: { panNumber, dateOfBirth } };
      const answer = await oneAtATime(USER_RECORD, async () => {
        const now = await recordNow(client);
        const stored = now.userDetails?.entity?.userPersonalDetails.pan;
        if (stored && !known.has(stored) && isOtherPan(now, panNumber)) return undefined;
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
      const taken = TAKEN[simplifiedStatus ?? ''];
      const fields = messagesFor(SENT, userDetails?.errors);
      if (userDetails && !fields) {
        noteAccepted();
        const { pan, dateOfBirth: born, fullName } = userDetails.entity?.userPersonalDetails ?? {};
        if (taken) noteSaved(client, { userPersonalDetails: { pan, dateOfBirth: born, fullName } });
        client.writeQuery({ query: GetUserDetailsDocument, data: { userDetails } });
      }
      return taken ?? { is: 'failed', message: getErrorMessageByCode(error), fields };
    } catch (error) {
      recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo: { ...LABEL, success: false, error: String(error) } });
      if (error instanceof NotSent) return { is: 'unknown', message: error.message };
      const failure = readFailure(error);
      if (failure.kind === 'offline') return { is: failure.kind };
      if (failure.kind === 'unreachable') return { is: 'unknown', message: SAVING_UNKNOWN };
      return { is: 'failed', message: failure.text ?? FETCH_FAILED };
    }
  }

  /** The birth date as "YYYY-MM-DD". `known` are the saved PANs that this one may replace. */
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
