import { type FieldPolicy, InMemoryCache, type InMemoryCacheConfig, type StoreObject } from '@apollo/client';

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
 * A fund's page is one thing, of which several answers tell a part. Any other record belongs to its own answer, whatever
 * it is numbered by: a plan within its marketplace, a fund as one holding or one card shows it.
 */
const idOf = ({ __typename: type, id }: Readonly<StoreObject>): string | undefined =>
  type === 'FundDetailv2' && id !== undefined ? `${type}:${id}` : undefined;

/** A list of which several answers tell a part; `key` tells its records apart. */
const toldInParts = (key: string): FieldPolicy<StoreObject[] | null> => ({
  merge: (known, told, { mergeObjects }) =>
    told?.map((record) => mergeObjects(known?.find((one) => one?.[key] === record?.[key]) ?? {}, record)) ?? null,
});

/**
 * Writing a record keeps the fields that the write does not name: many screens read parts of one record, and the
 * client would otherwise drop the rest. Lists are replaced. Records are known by the field in which they stand: of the
 * server's own types few have a name that is sure.
 */
const RULES: InMemoryCacheConfig = {
  dataIdFromObject: idOf,
  possibleTypes: { AnyObject: ['.+'] },
  typePolicies: {
    AnyObject: { merge: true },
    Query: {
      fields: { ...clientOnly, getAllBankAccounts: toldInParts('id'), consents: toldInParts('consentType') },
    },
    Mandates: { fields: { APPROVED: toldInParts('externalId') } },
  },
};

export const createCache = () => new ObservedCache(RULES);

/** The rules by which records lie in the cache, but for what functions do: a snapshot by other rules reads wrongly. */
export const cacheVersion = JSON.stringify(RULES);

/** One for the life of the app; every client is built over it. */
export const cache = createCache();
