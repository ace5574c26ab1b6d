import type { ApolloClient } from '@apollo/client';
import {
  GetUserDetailsDocument,
  UpdateUserDetailDocument,
  type UpdateUserDetailMutation,
  type UpdateUserDetailMutationVariables,
} from '@/api/documents/account.generated';
import { readFailure } from '@/api/failure';
import { oneAtATime } from '@/api/oneAtATime';
import { retryOnce } from '@/api/retryOnce';
import { noteAccepted } from '@/api/writeAccepted';
import { pause, whenSessionEnds } from '@/services/sessionSpan';
import { LATE_WRITE_MS } from '../sending/lostRequests';

/** The one record of the user, to which many forms write. */
export const USER_RECORD = 'user record';

type Details = NonNullable<UpdateUserDetailMutationVariables['userDetail']>;
type Entity = NonNullable<UpdateUserDetailMutation['updateUserDetail']>['entity'];
type Fields = Readonly<Record<string, unknown>>;

/** Not the bank account: the list of accounts changes it too, and an older one must not come back over that. */
const PARTS = ['userPersonalDetails', 'userFatcaDetails'] as const;
const fieldsOf = (record: object | null | undefined, part: string): Fields =>
  ((record as Record<string, Fields | null> | null)?.[part] ?? {}) as Fields;

/**
 * Since a save got lost that the server may yet carry out: the lost ones, what was saved, and what stood in the end.
 */
let since: { lost: Details[]; saved: Details; stood?: Entity } | undefined;
let lostUntil = 0;
whenSessionEnds(() => {
  since = undefined;
});

/** `stood` is the record after it; what others than the forms have changed in it counts too. */
export function noteSaved(details: Details, stood: Entity): void {
  if (!since) return;
  const merged = PARTS.map((part) => [part, { ...fieldsOf(since?.saved, part), ...fieldsOf(details, part) }]);
  since = { ...since, saved: Object.fromEntries(merged), stood };
}

const isSame = (one: unknown, other: unknown) => String(one).toLowerCase() === String(other).toLowerCase();

/**
 * The fields of what was saved over which a lost save has come since. What stands there otherwise for another reason
 * was decided elsewhere: hours may have passed if the phone has slept.
 */
export function putBack(saved: Details, stood: Entity, stands: Entity, lost: Details[]): Details | null {
  const isOther = (part: string, field: string) => fieldsOf(stood, part)[field] !== fieldsOf(stands, part)[field];
  const late = lost.filter((one) =>
    PARTS.some((part) =>
      Object.entries(fieldsOf(one, part)).some(
        ([field, value]) => isOther(part, field) && isSame(value, fieldsOf(stands, part)[field]),
      ),
    ),
  );
  const parts = PARTS.flatMap((part) => {
    const fields = Object.entries(fieldsOf(saved, part)).filter(
      ([field]) => isOther(part, field) && late.some((one) => field in fieldsOf(one, part)),
    );
    return fields.length > 0 ? [[part, Object.fromEntries(fields)]] : [];
  });
  return parts.length > 0 ? Object.fromEntries(parts) : null;
}

async function restore(client: ApolloClient): Promise<void> {
  const { lost = [], saved, stood } = since ?? {};
  since = undefined;
  if (!saved || !stood) return;
  const query = GetUserDetailsDocument;
  const { data } = await client.query({ query, fetchPolicy: 'network-only' });
  const userDetail = data?.userDetails && putBack(saved, stood, data.userDetails.entity, lost);
  if (!userDetail) return;
  const answer = await client.mutate({ mutation: UpdateUserDetailDocument, variables: { userDetail } });
  noteAccepted();
  client.writeQuery({ query, data: { userDetails: answer.data?.updateUserDetail } });
}

/**
 * A gateway gives up on a save that the server may still carry out, over what is saved meanwhile. Once that can't
 * happen any more, whatever it has put back is saved again.
 */
async function outlastLostSave(client: ApolloClient, details: Details): Promise<void> {
  lostUntil = Date.now() + LATE_WRITE_MS;
  if (since) return void since.lost.push(details);
  since = { lost: [details], saved: {} };
  while (Date.now() < lostUntil) await pause(lostUntil - Date.now());
  await oneAtATime(USER_RECORD, () => restore(client)).catch(console.debug);
}

/**
 * Every request that writes to the user's record goes through here with what it is to save there, undefined where only
 * the server knows that, and tells by `noteSaved` what it has saved.
 */
export const storeInRecord = <T>(client: ApolloClient, details: Details, store: () => Promise<T>): Promise<T> =>
  retryOnce(() =>
    store().catch((error) => {
      if (readFailure(error).kind === 'unreachable') void outlastLostSave(client, details);
      throw error;
    }),
  );
