import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { useRef, useState } from 'react';
import {
  GetUserDetailsDocument,
  type GetUserDetailsQuery,
  type UpdateUserDetailMutation,
  type UpdateUserDetailMutationVariables,
  useUpdateUserDetailMutation,
} from '@/api/documents/account.generated';
import { NotSent, readFailure, UNREACHABLE_TEXT, withReason } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { refetchQueries } from '@/api/prefetch';
import { noteAccepted } from '@/api/writeAccepted';
import { toast } from '@/platform/toast';
import { recordValidationErrorEvent } from '@/services/analytics';
import { whileSessionLasts } from '@/services/sessionSpan';
import { renewErrorToast } from '../messages/renewErrorToast';
import { useErrorToast } from '../messages/useErrorToast';
import { withSubject } from '../messages/withSubject';
import { useNavigation } from '../navigation/useNavigation';
import { savedPart } from './savedPart';
import { noteSaved, storeInRecord, USER_RECORD } from './userRecord';

type Variables = UpdateUserDetailMutationVariables;
/**
 * A function gets the record as the server has it right before the save, since another device may have changed it. It
 * gives null if there is nothing to save any more.
 */
type Asked = Variables | ((user: GetUserDetailsQuery) => Variables | null);

export type SavedUserDetails = NonNullable<UpdateUserDetailMutation['updateUserDetail']>;
export type FieldMessages = Partial<Record<string, readonly (string | null)[] | null>>;

export type SaveOutcome =
  | { is: 'saved'; record: SavedUserDetails }
  /** `messages` has the server's objections by field, as `useForm().refuse` takes them. */
  | { is: 'refused'; record: SavedUserDetails; messages: FieldMessages }
  /** `isUnacknowledged`: the answer got lost, so it may be saved. */
  | { is: 'failed'; isUnacknowledged?: boolean }
  /** Nothing was sent, since another save of this form was running, or the user had left the screen. */
  | { is: 'dropped' };

const NOT_SAVED = 'Something went wrong. Please try again later.';
export const SAVING_UNKNOWN = 'We do not know yet whether this was saved. Please try again.';

/** After a slow answer the record is read again, since another device may have changed it meanwhile. */
const SLOW_MS = 3000;

export const DETAILS_SAVED = 'Your details are saved.';

/** Shown on another screen, if the user has left the form. */
const MESSAGES_ELSEWHERE = {
  saved: DETAILS_SAVED,
  refused: 'Your details are not saved yet: please correct them.',
  failed: 'Your details could not be saved. Please try again later.',
  unacknowledged: 'We do not know yet whether your details are saved. Please look at them in a moment.',
};

const PARTS = [
  ['userPersonalDetails', 'UserPersonalDetailsDTO'],
  ['userBankDetails', 'UserBankDetailsDTO'],
  ['userFatcaDetails', 'UserFatcaDetailsDTO'],
] as const;

/** The server's objections to the fields that were sent, or only to those in `relevant`. Null if there are none. */
export function messagesFor(
  { userDetail }: Variables,
  errors: SavedUserDetails['errors'] | null | undefined,
  relevant?: readonly string[],
): FieldMessages | null {
  const found = PARTS.flatMap(([sent, answered]) =>
    Object.keys(userDetail?.[sent] ?? {}).map(
      (field) => [field, (errors?.[answered] as FieldMessages | null)?.[field]] as const,
    ),
  ).filter(([field, messages]) => messages?.length && (relevant?.includes(field) ?? true));
  return found.length > 0 ? Object.fromEntries(found) : null;
}

/**
 * Reads the record from the server, or from the cache if the server can't be asked. Fails if the cache has none either:
 * a save could then overwrite values that must not change any more.
 */
export async function fetchUserRecord(client: ApolloClient): Promise<GetUserDetailsQuery> {
  const query = GetUserDetailsDocument;
  const asked = client.query({ query, fetchPolicy: 'network-only' }).then(({ data }) => data);
  const now = await asked.catch((error) => {
    if (readFailure(error).kind === 'offline') throw error;
    return client.readQuery({ query });
  });
  if (!now) throw new NotSent(UNREACHABLE_TEXT);
  return now;
}

/**
 * Saves a part of the user's record and updates every screen that shows it. If the server refuses a field, nothing is
 * saved, and the caller shows its message. Any other failure is shown by a toast, with the server's reason or
 * `notSaved`.
 */
export function useSaveUserDetails(notSaved = NOT_SAVED) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [update] = useUpdateUserDetailMutation();
  const [isSaving, setSaving] = useState(false);
  const isRunning = useRef(false);
  /** The name of what is being saved, for messages on other screens. */
  const part = useRef<string>(undefined);
  const errorToast = useErrorToast();
  const messageElsewhere = (outcome: keyof typeof MESSAGES_ELSEWHERE) =>
    withSubject(navigation, part.current, MESSAGES_ELSEWHERE[outcome]);

  async function send(asked: Asked, relevant?: readonly string[]): Promise<Exclude<SaveOutcome, { is: 'dropped' }>> {
    const query = GetUserDetailsDocument;
    try {
      const now = typeof asked === 'function' ? await fetchUserRecord(client) : undefined;
      // If nothing is to be sent, the caller shows why right now.
      renewErrorToast(USER_RECORD, true);
      const variables = typeof asked === 'function' ? asked(now!) : asked;
      if (!variables) return { is: 'failed' };
      part.current = savedPart(variables.userDetail);
      const sentAt = Date.now();
      // A lost answer is followed up even if the user has left the form, so that a message can tell them the outcome.
      const { data } = await storeInRecord(client, variables.userDetail ?? {}, () => update({ variables }));
      const record = data?.updateUserDetail;
      if (!record) throw new Error('The answer holds no user record');
      errorToast.dismiss();
      const messages = messagesFor(variables, record.errors, relevant);
      if (messages) {
        recordValidationErrorEvent({ extraInfo: { fromServer: true, validationErrors: messages } });
        return { is: 'refused', record, messages };
      }
      noteAccepted();
      noteSaved(client, variables.userDetail ?? {});
      client.writeQuery({ query, data: { userDetails: record } });
      if (Date.now() - sentAt > SLOW_MS) refetchQueries(client, [query]);
      return { is: 'saved', record };
    } catch (error) {
      const failure = readFailure(error);
      const { kind } = failure;
      if (kind !== 'offline') {
        const reason = kind === 'refused' ? failure.text : undefined;
        const isRefused = kind === 'refused';
        const [text, duration] = navigation.isFocused()
          ? [isRefused ? (reason ?? notSaved) : SAVING_UNKNOWN, reason ? 5000 : 2000]
          : [isRefused ? withReason(messageElsewhere('failed'), reason) : messageElsewhere('unacknowledged'), 5000];
        errorToast.show({ text, type: 'danger', position: 'bottom', duration });
      }
      return { is: 'failed', isUnacknowledged: kind === 'unreachable' };
    }
  }

  /** Sends after the saves of other forms. */
  const sendInTurn = (...asked: Parameters<typeof send>) =>
    new Promise<Awaited<ReturnType<typeof send>>>((resolve) => {
      void oneAtATime(USER_RECORD, async () => {
        const outcome = await whileSessionLasts(send(...asked));
        resolve(outcome);
        if (outcome.is !== 'failed' || !outcome.isUnacknowledged) return;
        // The next save has to start from what the server has now.
        await client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' }).catch(console.debug);
      });
    });

  return {
    isSaving,
    /** With `relevant`, the server's objections to other fields are ignored. */
    async save(asked: Asked, relevant?: readonly string[]): Promise<SaveOutcome> {
      if (isRunning.current || !navigation.isFocused()) return { is: 'dropped' };
      isRunning.current = true;
      setSaving(true);
      const outcome = await sendInTurn(asked, relevant);
      isRunning.current = false;
      setSaving(false);
      if (outcome.is !== 'failed')
        navigation.ifAway(() => toast.show({ text: messageElsewhere(outcome.is), duration: 5000 }));
      // If the user is on another screen, the caller goes on when they come back, or never if this one is closed.
      await new Promise<void>((resolve) => navigation.whenFocused(resolve));
      return outcome;
    },
  };
}
