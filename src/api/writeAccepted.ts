import { type ApolloCache, isReference } from '@apollo/client';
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
export async function listsAgree(): Promise<void> {
  const since = Date.now() - lastAt;
  if (since >= 0 && since < LAG_MS) await pause(LAG_MS - since);
}

/** Stands for a record that is to leave its list. */
const GONE = Symbol('gone');

/**
 * Shows what the server has accepted in every answer of the cache that tells of it. Reading it again afterwards may
 * fail, and the screens must not go on offering what is done. `change` gets each record of this type, with the fields
 * that its answer holds, and gives it back as it is now; null takes it out of its list.
 *
 *     writeAccepted<ListedAccount>(client.cache, 'BankAccount', (one) => (one.id === id ? null : one));
 */
export function writeAccepted<T extends { __typename?: string }>(
  cache: ApolloCache,
  type: NonNullable<T['__typename']>,
  change: (record: T) => T | null,
): void {
  noteAccepted();
  const records = cache.extract() as Record<string, Stored>;
  const changed = (record: Stored): Stored | null =>
    record.__typename === type ? (change(record as unknown as T) as Stored | null) : record;

  /** The same object comes back where nothing has changed, so that nothing is drawn anew. */
  const renew = (value: unknown): unknown => {
    if (Array.isArray(value)) {
      const items = value.map(renew);
      return items.every((item, index) => item === value[index]) ? value : items.filter((item) => item !== GONE);
    }
    if (typeof value !== 'object' || value === null) return value;
    // Records that are kept by themselves are changed there.
    if (isReference(value)) return changed(records[value.__ref] ?? {}) ? value : GONE;
    const record = changed(value as Stored);
    if (!record) return GONE;
    const fields = Object.entries(record).map(([name, field]) => [name, without(renew(field))] as const);
    return fields.every(([name, field]) => field === (value as Stored)[name]) ? value : Object.fromEntries(fields);
  };
  const without = (value: unknown) => (value === GONE ? null : value);

  cache.batch({
    update() {
      for (const [id, stored] of Object.entries(records)) {
        const record = changed(stored);
        if (!record) continue;
        cache.modify({ id, fields: (_, { storeFieldName }) => without(renew(record[storeFieldName])) as never });
      }
    },
  });
}
