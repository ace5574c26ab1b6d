import { ApolloLink } from '@apollo/client';
import { tap } from 'rxjs';
import { LIST_NAMES } from '../listNames.generated';

const LISTS: ReadonlySet<string> = new Set(LIST_NAMES);

/** Removes missing records from a list. Plain values and rows keep their places: those of a table may be empty. */
function closeGaps(list: unknown[]): void {
  if (!list.includes(null) || list.some((entry) => typeof entry !== 'object' || Array.isArray(entry))) return;
  list.splice(0, list.length, ...list.filter((entry) => entry !== null));
}

/**
 * Lists whose entries are matched by their position: the buttons of a story with its pages, the app's shortcuts with
 * their defaults, and the categories of a marketplace with its tabs.
 */
const MATCHED_BY_POSITION: readonly unknown[] = ['actions', 'appShortcutsData', 'itrMarketPlans', 'planTabs'];

function complete(record: object, field?: string): void {
  if (Array.isArray(record) && !MATCHED_BY_POSITION.includes(field)) closeGaps(record);
  for (const [name, part] of Object.entries(record)) {
    if (part === null && LISTS.has(name)) Object.assign(record, { [name]: [] });
    else if (typeof part === 'object' && part !== null) complete(part, name);
  }
}

/**
 * Replaces lists that the server left out, although the schema promises them, by empty ones, and closes gaps in lists of
 * records. Not for `queryUnfilled`.
 */
export const fillMissing = () =>
  new ApolloLink((operation, forward) => {
    const answers = forward(operation);
    return operation.getContext().isUnfilled ? answers : answers.pipe(tap(complete));
  });
