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
  /** `whole` is what the save may change: the record, or the list that it stands in. */
  const guarded = (save: ActionOf<'SaveAction'>, whole: Key = record): Action[] => [
    setData(former, heldAt(whole)),
    { ...save, onError: [...(save.onError ?? []), setData(whole, heldAt(former))] },
  ];
  return {
    place,
    open: fields.map((field) => setData(place(field), heldAt(`${record}.${field}`))),
    guarded,
    handOver(save: ActionOf<'SaveAction'>, whole?: Key): Action[] {
      const [keep, send] = guarded(save, whole) as [Action, Action];
      return [keep, ...fields.map((field) => setData(`${record}.${field}`, heldAt(place(field)))), send];
    },
  };
}
