import { InMemoryCache, type InMemoryCacheConfig, type StoreObject } from '@apollo/client';

/** Tells of every change, so that a snapshot can follow it. */
export class ObservedCache extends InMemoryCache {
  onChange?: () => void;

  protected override broadcastWatches(...options: Parameters<InMemoryCache['broadcastWatches']>): void {
    super.broadcastWatches(...options);
    this.onChange?.();
  }
}

/** A client-only record that nobody has written yet reads as null, and is asked of nobody. */
export const clientOnly = Object.fromEntries(
  // The root fields of `documents/localState.ts`: a start does not read all of those documents for them.
  [
    'comparedFunds',
    'watchlistCompareFunds',
    'recentFunds',
    'panCard',
    'addressProofs',
    'deepLinkUrl',
    'displayPic',
    'email',
    'userExternalId',
    'personalDetails',
    'financialDetails',
    'paymentDetails80D',
  ].map((field) => [field, { read: (value: unknown = null) => value }]),
);

/**
 * The types whose records are one thing each, of which several answers tell a part, and what tells them apart. Any other
 * record belongs to its own answer, whatever it is numbered by: a plan within its marketplace, a fund as one holding or
 * one card shows it.
 */
const THINGS: Partial<Record<string, string>> = {
  BankAccount: 'id',
  Consent: 'consentType',
  FundDetailv2: 'id',
  Mandate: 'externalId',
};

function idOf(record: Readonly<StoreObject>): string | undefined {
  const { __typename: type = '' } = record;
  const id = record[THINGS[type] ?? ''];
  return id === undefined ? undefined : `${type}:${id}`;
}

/**
 * Writing a record keeps the fields that the write does not name: many screens read parts of one record, and the
 * client would otherwise drop the rest. Lists are replaced.
 */
const RULES: InMemoryCacheConfig = {
  dataIdFromObject: idOf,
  possibleTypes: { AnyObject: ['.+'] },
  typePolicies: {
    AnyObject: { merge: true },
    Query: { fields: clientOnly },
  },
};

export const createCache = () => new ObservedCache(RULES);

/** The rules by which records lie in the cache, but for what functions do: a snapshot by other rules reads wrongly. */
export const cacheVersion = JSON.stringify([THINGS, RULES]);

/** One for the life of the app; every client is built over it. */
export const cache = createCache();
