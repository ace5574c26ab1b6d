import { ApolloLink } from '@apollo/client';
import { tap } from 'rxjs';
import { LIST_NAMES } from '../listNames.generated';

/** Of a pack, or of a fund in it: nobody can invest in this way. */
const NOT_OFFERED = {
  enabled: false,
  minAmount: 0,
  defaultAmount: 0,
  adjustedAmount: null,
  multipleAmount: 0,
  defaultShares: 0,
};

const MEANT: Readonly<Record<string, unknown>> = {
  ...Object.fromEntries(LIST_NAMES.map((name) => [name, []])),
  sip: NOT_OFFERED,
  lumpSum: NOT_OFFERED,
};

function complete(record: object): void {
  for (const [name, part] of Object.entries(record)) {
    if (part === null && name in MEANT) Object.assign(record, { [name]: MEANT[name] });
    else if (typeof part === 'object' && part !== null) complete(part);
  }
}

/** The server may leave out what the types promise: a list that is missing is empty for every page. */
export const missingParts = () => new ApolloLink((operation, forward) => forward(operation).pipe(tap(complete)));
