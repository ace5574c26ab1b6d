import { type DocumentNode, Kind } from 'graphql';

/** Names of the fields that a document asks at its top. */
export const rootFields = (document: DocumentNode): string[] =>
  document.definitions.flatMap((definition) =>
    definition.kind === Kind.OPERATION_DEFINITION
      ? definition.selectionSet.selections.flatMap((field) => (field.kind === Kind.FIELD ? [field.name.value] : []))
      : [],
  );

/**
 * Queries by kind that do something all the same: they send or check a code, or send a mail. They are sent once, and
 * run with the fetch policy "no-cache".
 */
export const DOING_QUERIES: ReadonlySet<string> = new Set([
  'sendInvestmentOtp',
  'verifyInvestmentOtp',
  'sendRedemptionOtp',
  'verifyRedemptionOtp',
  'emailElssReports',
]);

export const doesOnlyRead = (query: DocumentNode): boolean =>
  !rootFields(query).some((field) => DOING_QUERIES.has(field));

const CONFIRMATIONS: ReadonlySet<string> = new Set(['processPayment', 'processMandate']);

/** Mutations by kind that only ask, so that no answer comes from the cache. */
const QUESTIONS: ReadonlySet<string> = new Set(['itrPricing', 'marketplacePricing']);

const asksOnly = (document: DocumentNode, allowed: ReadonlySet<string>) => {
  const fields = rootFields(document);
  return fields.length > 0 && fields.every((field) => allowed.has(field));
};

/** The server takes these twice without harm, and a payment must not stay unconfirmed. */
export const isConfirmation = (document: DocumentNode): boolean => asksOnly(document, CONFIRMATIONS);

/** Mutations that may go out again after a lost answer. */
export const isRepeatable = (document: DocumentNode): boolean =>
  isConfirmation(document) || asksOnly(document, QUESTIONS);
