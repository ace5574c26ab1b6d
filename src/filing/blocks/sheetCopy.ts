import type { Action, ActionOf, FieldComponent, Key } from '@/workflow/types';
import { setData } from './actions';

/** Reads a key of the canvas store; null if it has no value. */
const valueAt = (key: Key) => [key, 'StoreData'];

/**
 * Lets a sheet edit a copy of a record, so that closing the sheet changes nothing. `fields` are the inputs, bound to
 * the copy. `open` fills the copy. `applyAndSave`, for the sheet's own button, writes the copy into the form and saves
 * it; if that fails, the form gets its old values back and the sheet keeps what was typed.
 */
export function sheetCopy(sheet: string, record: Key, inputs: readonly FieldComponent[]) {
  const copyOf = (node: Key): Key => `copy-${sheet}${node.slice(record.length)}`;
  const backup = `former-${sheet}`;
  return {
    fields: inputs.map(({ node, errorDetails, ...input }): FieldComponent => {
      // The validation result has the record's field, not the copy.
      const errors = errorDetails && { errorDetails: { componentKeyInErrorData: node, ...errorDetails } };
      return { ...input, ...errors, node: copyOf(node), isNotGraphType: true, edits: [node] };
    }),
    open: inputs.map(({ node }) => setData(copyOf(node), valueAt(node))),
    applyAndSave: (save: ActionOf<'SaveAction'>): Action[] => [
      setData(backup, valueAt(record)),
      ...inputs.map(({ node }) => setData(node, valueAt(copyOf(node)))),
      { ...save, onError: [...(save.onError ?? []), setData(record, valueAt(backup))] },
    ],
  };
}
