import { useApolloClient } from '@apollo/client/react';
import { useRef } from 'react';
import {
  GetUserDetailsDocument,
  type UpdateUserDetailMutation,
  type UpdateUserDetailMutationVariables,
  useUpdateUserDetailMutation,
} from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { storeSurely } from '@/api/storeSurely';
import { toast } from '@/platform/toast';
import { recordValidationErrorEvent } from '@/services/analytics';
import { useNavigation } from './navigation/useNavigation';

export type SavedUserDetails = NonNullable<UpdateUserDetailMutation['updateUserDetail']>;
export type FieldMessages = Partial<Record<string, readonly (string | null)[] | null>>;

export type SaveOutcome =
  | { is: 'saved'; record: SavedUserDetails }
  /** The messages go by the names of the record; `useForm().refuse` takes them as they are. */
  | { is: 'refused'; record: SavedUserDetails; messages: FieldMessages }
  | { is: 'failed' }
  /** Another save was still under way: nothing follows from this one. */
  | { is: 'overtaken' };

const NOT_SAVED = 'Something went wrong. Please try again later.';
const UNKNOWN = 'We do not know yet whether this was saved. Please try again.';

/** For whoever has left the form, or was led elsewhere. */
const TOLD = {
  saved: 'Your details are saved.',
  refused: 'Your details are not saved yet: please correct them.',
};

const PARTS = [
  ['userPersonalDetails', 'UserPersonalDetailsDTO'],
  ['userBankDetails', 'UserBankDetailsDTO'],
  ['userFatcaDetails', 'UserFatcaDetailsDTO'],
] as const;

/** What the server says of the fields that were sent, or of some of them; null when it has taken them all. */
export function messagesFor(
  { userDetail }: UpdateUserDetailMutationVariables,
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
 * Saves a part of the user record, and every screen that shows the user sees it. A refused field stores nothing: its
 * message is the caller's to show. A failure has been told, by `notSaved`, when `save` answers.
 */
export function useSaveUserDetails(notSaved = NOT_SAVED) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const [update, { loading }] = useUpdateUserDetailMutation();
  const isRunning = useRef(false);

  async function send(
    variables: UpdateUserDetailMutationVariables,
    heeded?: readonly string[],
  ): Promise<Exclude<SaveOutcome, { is: 'overtaken' }>> {
    try {
      const { data } = await storeSurely(() => update({ variables }), navigation.isFocused);
      const record = data?.updateUserDetail;
      if (!record) throw new Error('The answer holds no user record');
      const messages = messagesFor(variables, record.errors, heeded);
      if (messages) {
        recordValidationErrorEvent({ extraInfo: { fromServer: true, validationErrors: messages } });
        return { is: 'refused', record, messages };
      }
      client.writeQuery({ query: GetUserDetailsDocument, data: { userDetails: record } });
      return { is: 'saved', record };
    } catch (error) {
      const { kind } = readFailure(error);
      if (kind !== 'told') {
        const text = kind === 'refused' ? notSaved : UNKNOWN;
        toast.show({ text, type: 'danger', position: 'bottom', duration: 2000 });
      }
      return { is: 'failed' };
    }
  }
  return {
    isSaving: loading,
    /** `heeded`: the fields whose refusal stops the caller, where that is not every one. */
    async save(variables: UpdateUserDetailMutationVariables, heeded?: readonly string[]): Promise<SaveOutcome> {
      if (isRunning.current || !navigation.isFocused()) return { is: 'overtaken' };
      isRunning.current = true;
      const outcome = await send(variables, heeded);
      isRunning.current = false;
      if (outcome.is !== 'failed') navigation.whileAway(() => toast.show({ text: TOLD[outcome.is], duration: 5000 }));
      // Whoever was led elsewhere meanwhile goes on from here; nothing follows once the screen is closed.
      await new Promise<void>((resolve) => navigation.whenSeen(resolve));
      return outcome;
    },
  };
}
