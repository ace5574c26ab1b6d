import type { Action, ActionOf, FieldComponent, Key } from '@/workflow/types';
import { setData } from './actions';

/** Reads a key of the canvas store; null if it has no value. */
const valueAt = (key: Key) => [key, 'StoreData'];

/**
 * Lets a sheet edit a copy of a record, so that closing the sheet changes nothing. `fields` are the inputs, bound to
 * the copy. `open` fills the copy. `applyAndSave`, for the sheet's own button, writes the copy into the form and saves
 * it. If that fails, it stays in the form like all input, and the next save sends it.
 */
export function sheetCopy(sheet: string, record: Key, inputs: readonly FieldComponent[]) {
  const copyOf = (node: Key): Key => `copy-${sheet}${node.slice(record.length)}`;
  return {
    fields: inputs.map(({ node, errorDetails, ...input }): FieldComponent => {
      // The validation result has the record's field, not the copy.
      const errors = errorDetails && { errorDetails: { componentKeyInErrorData: node, ...errorDetails } };
      return { ...input, ...errors, node: copyOf(node), isNotGraphType: true, edits: [node] };
    }),
    open: inputs.map(({ node }) => setData(copyOf(node), valueAt(node))),
    applyAndSave: (save: ActionOf<'SaveAction'>): Action[] => [
      ...inputs.map(({ node }) => setData(node, valueAt(copyOf(node)))),
      save,
    ],
  };
}
