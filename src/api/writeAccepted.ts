import type { ApolloCache } from '@apollo/client';
import { pause } from '@/services/sessionSpan';

type Stored = Readonly<Record<string, unknown>>;

/** How long the server's lists may return the old state after a change. */
export const LAG_MS = 800;

let changes = 0;
let lastAt = 0;
/** How many changes the server has accepted since the start. */
export const acceptedCount = () => changes;
/** Records an accepted change. Call it if you update the cache yourself; `writeAccepted` does it for you. */
export const noteAccepted = () => {
  changes += 1;
  lastAt = Date.now();
};
/** Whether a response of that time may still contain the state before the last change. */
export const mayPredateChange = (answeredAt: number) => answeredAt < lastAt + LAG_MS;
/** Waits until the server's lists contain the last change. */
export async function listsCaughtUp(): Promise<void> {
  const since = Date.now() - lastAt;
  if (since >= 0 && since < LAG_MS) await pause(LAG_MS - since);
}

/** Marks a record that is removed from its list. */
const GONE = Symbol('gone');

/**
 * Updates every cached response after the server has accepted a change, so that all screens show it even if a refetch
 * fails. `change` is called with each record in a field of this name, single or in a list, and returns the new record,
 * or null to remove it from its list.
 *
 *     writeAccepted<ListedAccount>(client.cache, 'getAllBankAccounts', (one) => (one.id === id ? null : one));
 */
export function writeAccepted<T extends object>(
  cache: ApolloCache,
  field: string,
  change: (record: T) => T | null,
): void {
  noteAccepted();
  /** Returns the same object if nothing has changed, so that components don't render again. */
  const renew = (value: unknown, isMatch: boolean): unknown => {
    if (Array.isArray(value)) {
      const items = value.map((item) => renew(item, isMatch));
      return items.every((item, index) => item === value[index]) ? value : items.filter((item) => item !== GONE);
    }
    if (typeof value !== 'object' || value === null) return value;
    const record = isMatch ? change(value as T) : value;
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
