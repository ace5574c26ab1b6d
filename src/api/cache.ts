import { InMemoryCache } from '@apollo/client';
import type { DocumentNode } from 'graphql';
import * as localDocuments from './documents/localState';
import { rootFields } from './rootFields';

/** Tells of every change, so that a snapshot can follow it. */
export class ObservedCache extends InMemoryCache {
  onChange?: () => void;

  protected override broadcastWatches(...options: Parameters<InMemoryCache['broadcastWatches']>): void {
    super.broadcastWatches(...options);
    this.onChange?.();
  }
}

/** A client-only record that nobody has written yet reads as null, and is asked of nobody. */
const clientOnly = Object.fromEntries(
  Object.values<DocumentNode>(localDocuments)
    .flatMap(rootFields)
    .map((field) => [field, { read: (value: unknown = null) => value }]),
);

/**
 * Writing a record keeps the fields that the write does not name: many screens read parts of one record, and the
 * client would otherwise drop the rest. Lists are replaced.
 */
export const createCache = () =>
  new ObservedCache({
    possibleTypes: { AnyObject: ['.+'] },
    typePolicies: {
      AnyObject: { merge: true },
      Query: { fields: clientOnly },
      // Has the id of the fund, but carries the taxes of one holding: two folios of a fund must not share it.
      HoldingProduct: { keyFields: false },
    },
  });

/** One for the life of the app; every client is built over it. */
export const cache = createCache();
