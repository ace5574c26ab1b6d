import type { Action, ActionOf, FieldComponent, Key } from '@/workflow/types';
import { setData } from './actions';

/** The value of a key; null where nothing is held. */
const valueAt = (key: Key) => [key, 'StoreData'];

/**
 * A sheet edits a copy of its record: closing it changes nothing, whatever was typed. Its `fields` are those of the
 * record, but for the copy. `open` fills them, and only `handOver`, for the sheet's own buttons, writes them into the
 * form and saves it. After a failure the form is as before, and the sheet keeps what was typed.
 */
export function sheetCopy(sheet: string, record: Key, inputs: readonly FieldComponent[]) {
  const copyOf = (node: Key): Key => `copy-${sheet}${node.slice(record.length)}`;
  const backup = `former-${sheet}`;
  return {
    fields: inputs.map(({ node, errorDetails, ...input }): FieldComponent => {
      // The validation result knows the record's own field.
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
