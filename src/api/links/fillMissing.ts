import { ApolloLink } from '@apollo/client';
import { tap } from 'rxjs';
import { LIST_NAMES } from '../listNames.generated';

/** For packs and their funds: this way of investing is not offered. */
const NOT_OFFERED = {
  enabled: false,
  minAmount: 0,
  defaultAmount: 0,
  adjustedAmount: null,
  multipleAmount: 0,
  defaultShares: 0,
};

const REPLACEMENTS: Readonly<Record<string, unknown>> = {
  ...Object.fromEntries(LIST_NAMES.map((name) => [name, []])),
  sip: NOT_OFFERED,
  lumpSum: NOT_OFFERED,
};

function complete(record: object): void {
  for (const [name, part] of Object.entries(record)) {
    if (part === null && name in REPLACEMENTS) Object.assign(record, { [name]: REPLACEMENTS[name] });
    else if (typeof part === 'object' && part !== null) complete(part);
  }
}

/**
 * Replaces lists and records that the server left out, although the schema promises them, by empty ones. Not for
 * `queryUnfilled`.
 */
export const fillMissing = () =>
  new ApolloLink((operation, forward) => {
    const answers = forward(operation);
    return operation.getContext().isUnfilled ? answers : answers.pipe(tap(complete));
  });
