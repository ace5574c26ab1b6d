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
 * For what depends on the record as it stands at the server when it is written to: another device may have changed it.
 * Null where it can't be saved any more.
 */
type Asked = Variables | ((user: GetUserDetailsQuery) => Variables | null);

export type SavedUserDetails = NonNullable<UpdateUserDetailMutation['updateUserDetail']>;
export type FieldMessages = Partial<Record<string, readonly (string | null)[] | null>>;

export type SaveOutcome =
  | { is: 'saved'; record: SavedUserDetails }
  /** The messages go by the names of the record; `useForm().refuse` takes them as they are. */
  | { is: 'refused'; record: SavedUserDetails; messages: FieldMessages }
  /** `isUnheard`: the answer got lost, and it may be saved all the same. */
  | { is: 'failed'; isUnheard?: boolean }
  /** Another save was still under way: nothing follows from this one. */
  | { is: 'overtaken' };

const NOT_SAVED = 'Something went wrong. Please try again later.';
export const SAVING_UNKNOWN = 'We do not know yet whether this was saved. Please try again.';

/** An answer that took so long may tell of a record that another device has changed since. */
const SLOW_MS = 3000;

export const DETAILS_SAVED = 'Your details are saved.';

/** For whoever has left the form, or was led elsewhere. */
const TOLD = {
  saved: DETAILS_SAVED,
  refused: 'Your details are not saved yet: please correct them.',
  failed: 'Your details could not be saved. Please try again later.',
  unheard: 'We do not know yet whether your details are saved. Please look at them in a moment.',
};

const PARTS = [
  ['userPersonalDetails', 'UserPersonalDetailsDTO'],
  ['userBankDetails', 'UserBankDetailsDTO'],
  ['userFatcaDetails', 'UserFatcaDetailsDTO'],
] as const;

/** What the server says of the fields that were sent, or of some of them; null when it has taken them all. */
export function messagesFor(
  { userDetail }: Variables,
  errors: SavedUserDetails['errors'] | null | undefined,
  heeded?: readonly string[],
): FieldMessages | null {
  const found = PARTS.flatMap(([sent, told]) =>
    Object.keys(userDetail?.[sent] ?? {}).map(
      (field) => [field, (errors?.[told] as FieldMessages | null)?.[field]] as const,
    ),
  ).filter(([field, messages]) => messages?.length && (heeded?.includes(field) ?? true));
  return found.length > 0 ? Object.fromEntries(found) : null;
}

/**
 * Where the server does not say how the record stands, it counts as it was last known. Over one that was never read
 * nothing is written: what is there may be settled for good.
 */
export async function recordNow(client: ApolloClient): Promise<GetUserDetailsQuery> {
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
 * Saves a part of the user record, and every screen that shows the user sees it. A refused field stores nothing: its
 * message is the caller's to show. A failure has been told when `save` answers: in the server's words, else by
 * `notSaved`.
 */
export function useSaveUserDetails(notSaved = NOT_SAVED) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [update] = useUpdateUserDetailMutation();
  const [isSaving, setSaving] = useState(false);
  const isRunning = useRef(false);
  /** What is being saved, for whoever is at another form by then. */
  const part = useRef<string>(undefined);
  const errorToast = useErrorToast();
  const told = (outcome: keyof typeof TOLD) => withSubject(navigation, part.current, TOLD[outcome]);

  async function send(asked: Asked, heeded?: readonly string[]): Promise<Exclude<SaveOutcome, { is: 'overtaken' }>> {
    const query = GetUserDetailsDocument;
    try {
      const now = typeof asked === 'function' ? await recordNow(client) : undefined;
      // If nothing is to be sent, the caller shows why right now.
      renewErrorToast(USER_RECORD, true);
      const variables = typeof asked === 'function' ? asked(now!) : asked;
      if (!variables) return { is: 'failed' };
      part.current = savedPart(variables.userDetail);
      const sentAt = Date.now();
      // Also for whoever has left the wait: they are told what came of it, and nothing later can be overwritten.
      const { data } = await storeInRecord(client, variables.userDetail ?? {}, () => update({ variables }));
      const record = data?.updateUserDetail;
      if (!record) throw new Error('The answer holds no user record');
      errorToast.dismiss();
      const messages = messagesFor(variables, record.errors, heeded);
      if (messages) {
        recordValidationErrorEvent({ extraInfo: { fromServer: true, validationErrors: messages } });
        return { is: 'refused', record, messages };
      }
      noteAccepted();
      noteSaved(variables.userDetail ?? {}, record.entity);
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
          : [isRefused ? withReason(told('failed'), reason) : told('unheard'), 5000];
        errorToast.show({ text, type: 'danger', position: 'bottom', duration });
      }
      return { is: 'failed', isUnheard: kind === 'unreachable' };
    }
  }

  /** After whatever is being saved by other forms. */
  const sendInTurn = (...asked: Parameters<typeof send>) =>
    new Promise<Awaited<ReturnType<typeof send>>>((tell) => {
      void oneAtATime(USER_RECORD, async () => {
        const outcome = await whileSessionLasts(send(...asked));
        tell(outcome);
        if (outcome.is !== 'failed' || !outcome.isUnheard) return;
        // Whoever saves next goes by what stands there now.
        await client.query({ query: GetUserDetailsDocument, fetchPolicy: 'network-only' }).catch(console.debug);
      });
    });

  return {
    isSaving,
    /** `heeded`: the fields whose refusal stops the caller, where that is not every one. */
    async save(asked: Asked, heeded?: readonly string[]): Promise<SaveOutcome> {
      if (isRunning.current || !navigation.isFocused()) return { is: 'overtaken' };
      isRunning.current = true;
      setSaving(true);
      const outcome = await sendInTurn(asked, heeded);
      isRunning.current = false;
      setSaving(false);
      if (outcome.is !== 'failed') navigation.ifAway(() => toast.show({ text: told(outcome.is), duration: 5000 }));
      // Whoever was led elsewhere meanwhile goes on from here; nothing follows once the screen is closed.
      await new Promise<void>((resolve) => navigation.whenFocused(resolve));
      return outcome;
    },
  };
}
