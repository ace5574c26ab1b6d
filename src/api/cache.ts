import { type FieldPolicy, InMemoryCache, type InMemoryCacheConfig, type StoreObject } from '@apollo/client';

/** Reports every change, so that the persistor can store the cache. */
export class ObservedCache extends InMemoryCache {
  onChange?: () => void;

  protected override broadcastWatches(...options: Parameters<InMemoryCache['broadcastWatches']>): void {
    super.broadcastWatches(...options);
    this.onChange?.();
  }
}

/** Client-only records. They read as null until they are written, and are never requested from the server. */
export const clientOnly = Object.fromEntries(
  // Must match the root fields of `documents/localState.ts`. Listed here, so that the start needn't parse the
  // documents.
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
 * Only the details of a fund are normalized: several queries load parts of them. The ids of all other records are
 * unique only within their own response, so these are stored as part of it.
 */
const idOf = ({ __typename: type, id }: Readonly<StoreObject>): string | undefined =>
  type === 'FundDetailv2' && id !== undefined ? `${type}:${id}` : undefined;

/** Merges a list whose records are loaded in parts by several queries. `key` is the field that identifies a record. */
const mergedByKey = (key: string): FieldPolicy<StoreObject[] | null> => ({
  merge: (existing, incoming, { mergeObjects }) =>
    incoming?.map((record) => mergeObjects(existing?.find((one) => one?.[key] === record?.[key]) ?? {}, record)) ??
    null,
});

/**
 * A write merges records and replaces lists: many screens load parts of the same record, and Apollo would otherwise
 * drop the other fields. The rules go by field names, since the server may name its types differently than the sandbox.
 */
const RULES: InMemoryCacheConfig = {
  dataIdFromObject: idOf,
  possibleTypes: { AnyObject: ['.+'] },
  typePolicies: {
    AnyObject: { merge: true },
    Query: {
      fields: { ...clientOnly, getAllBankAccounts: mergedByKey('id'), consents: mergedByKey('consentType') },
    },
    Mandates: { fields: { APPROVED: mergedByKey('externalId') } },
  },
};

export const createCache = () => new ObservedCache(RULES);

/** Identifies the rules, as far as they are data. A snapshot that was written with other rules can't be read. */
export const cacheVersion = JSON.stringify(RULES);

/** The app's only cache. All clients use it. */
export const cache = createCache();
