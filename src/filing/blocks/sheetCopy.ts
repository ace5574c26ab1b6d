import type { Action, ActionOf, Key } from '@/workflow/types';
import { setData } from './actions';

/** The value of a key; null where nothing is held. */
const heldAt = (key: Key) => [key, 'StoreData'];

/**
 * A sheet edits a copy of its record: closing it changes nothing, whatever was typed. Its fields stand at `place`, `open`
 * fills them, and only `handOver`, for the sheet's own buttons, writes them into the form and saves it. After a failure the
 * form is as before, and the sheet keeps what was typed.
 */
export function sheetCopy(sheet: string, record: Key, fields: readonly string[]) {
  const place = (field: string): Key => `copy-${sheet}.${field}`;
  const former = `former-${sheet}`;
  return {
    place,
    open: fields.map((field) => setData(place(field), heldAt(`${record}.${field}`))),
    handOver: (save: ActionOf<'SaveAction'>): Action[] => [
      setData(former, heldAt(record)),
      ...fields.map((field) => setData(`${record}.${field}`, heldAt(place(field)))),
      { ...save, onError: [...(save.onError ?? []), setData(record, heldAt(former))] },
    ],
  };
}
