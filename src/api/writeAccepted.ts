import type { ApolloCache } from '@apollo/client';
import { pause } from '@/services/sessionSpan';

type Stored = Readonly<Record<string, unknown>>;

/** The server's lists lag behind what it has accepted. */
const LAG_MS = 800;

let changes = 0;
let lastAt = 0;
/** How much the server has accepted so far. */
export const acceptedChanges = () => changes;
/** For whoever shows it by a write of their own: reads that are under way may still answer with what was there before. */
export const noteAccepted = () => {
  changes += 1;
  lastAt = Date.now();
};
/** Whether an answer of that moment may tell of what was there before the last change. */
export const isBehind = (answeredAt: number) => answeredAt < lastAt + LAG_MS;
/** Until then a read may still answer with what was there before the last change. */
export async function listsCaughtUp(): Promise<void> {
  const since = Date.now() - lastAt;
  if (since >= 0 && since < LAG_MS) await pause(LAG_MS - since);
}

/** Stands for a record that is to leave its list. */
const GONE = Symbol('gone');

/**
 * Shows what the server has accepted in every answer of the cache that tells of it. Reading it again afterwards may
 * fail, and the screens must not go on offering what is done. `change` gets each record that stands in this field of an
 * answer, alone or in a list, and gives it back as it is now; null takes it out of its list.
 *
 *     writeAccepted<ListedAccount>(client.cache, 'getAllBankAccounts', (one) => (one.id === id ? null : one));
 */
export function writeAccepted<T extends object>(
  cache: ApolloCache,
  field: string,
  change: (record: T) => T | null,
): void {
  noteAccepted();
  /** The same object comes back where nothing has changed, so that nothing is drawn anew. */
  const renew = (value: unknown, isMeant: boolean): unknown => {
    if (Array.isArray(value)) {
      const items = value.map((item) => renew(item, isMeant));
      return items.every((item, index) => item === value[index]) ? value : items.filter((item) => item !== GONE);
    }
    if (typeof value !== 'object' || value === null) return value;
    const record = isMeant ? change(value as T) : value;
    if (!record) return GONE;
    const members = Object.entries(record).map(([name, member]) => [name, inField(name, member)] as const);
    return members.every(([name, member]) => member === (value as Stored)[name]) ? value : Object.fromEntries(members);
  };
  const inField = (name: string, value: unknown) => {
    const renewed = renew(value, name === field);
    return renewed === GONE ? null : renewed;
  };
  cache.modify({ fields: (value, { fieldName }) => inField(fieldName, value) as never });
}
