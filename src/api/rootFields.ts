import { type DocumentNode, Kind } from 'graphql';

/** Names of the root fields that a document selects. */
export const rootFields = (document: DocumentNode): string[] =>
  document.definitions.flatMap((definition) =>
    definition.kind === Kind.OPERATION_DEFINITION
      ? definition.selectionSet.selections.flatMap((field) => (field.kind === Kind.FIELD ? [field.name.value] : []))
      : [],
  );

/**
 * Queries with side effects: they send or check a code, or send a mail. They must not be repeated automatically, and
 * use the fetch policy "no-cache".
 */
export const QUERIES_WITH_EFFECT: ReadonlySet<string> = new Set([
  'sendInvestmentOtp',
  'verifyInvestmentOtp',
  'sendRedemptionOtp',
  'verifyRedemptionOtp',
  'emailElssReports',
]);

export const isPureRead = (query: DocumentNode): boolean =>
  !rootFields(query).some((field) => QUERIES_WITH_EFFECT.has(field));

const CONFIRMATIONS: ReadonlySet<string> = new Set(['processPayment', 'processMandate']);

/** Mutations that only read data. They are mutations so that the response never comes from the cache. */
const READING_MUTATIONS: ReadonlySet<string> = new Set(['itrPricing', 'marketplacePricing', 'getFundsForCategory']);

const selectsOnly = (document: DocumentNode, allowed: ReadonlySet<string>) => {
  const fields = rootFields(document);
  return fields.length > 0 && fields.every((field) => allowed.has(field));
};

/** Confirms a payment or mandate. Idempotent, and repeated until there is a response. */
export const isConfirmation = (document: DocumentNode): boolean => selectsOnly(document, CONFIRMATIONS);

/** Whether a mutation only reads data. */
export const isReading = (document: DocumentNode): boolean => selectsOnly(document, READING_MUTATIONS);

/** Whether a mutation may be sent again if there was no response. */
export const isRepeatable = (document: DocumentNode): boolean => isConfirmation(document) || isReading(document);
