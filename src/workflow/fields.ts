import { type Holds, readTyped } from '@/services/typedText';
import { eachComponent } from './components';
import { typeDate, wholeDate, withRupeeSign } from './format';
import type { CanvasStore } from './stores';
import type { FieldComponent } from './types';

export const isDate = ({ fieldType, attributes }: FieldComponent): boolean =>
  fieldType === 'dateInput' || attributes?.formatDate === true;

export function holdsOf({ holds, attributes, allCaps, keyPadType }: FieldComponent): Holds {
  if (holds) return holds;
  if (attributes?.formatRupee) return 'rupeesAndPaise';
  if (attributes?.textContentType === 'password') return 'exact';
  if (allCaps) return 'code';
  return keyPadType === 'Numeric' ? 'digits' : keyPadType === 'Email' ? 'address' : 'text';
}

/** A text as the field stores it while it is typed: amounts without signs, dates with their slashes. */
export function readField(field: FieldComponent, before: string, text: string): string {
  if (isDate(field)) return typeDate(before, text);
  return readTyped(holdsOf(field), before, text, field.maxLength);
}

/** The same once it is typed: "12." is 12, and "4/03/2023" the fourth. */
export function settledText(field: FieldComponent, text: string): string {
  if (isDate(field)) return wholeDate(text);
  if (holdsOf(field) === 'exact') return text;
  return field.attributes?.formatRupee ? text.replace(/\.$/, '') : text.trimEnd();
}

/** The amounts in the open list of a total that nobody can type: the server adds them up, so the page does as well. */
export const addedUpIn = ({ disabled, table }: FieldComponent): FieldComponent[] =>
  [...eachComponent(disabled ? table : null)].filter(
    (part): part is FieldComponent => part.componentType === 'Field' && Boolean(part.attributes?.formatRupee),
  );

/** What a field holds. A total that can be typed stays what it is, whatever its parts come to. */
export function heldIn(field: FieldComponent, store: CanvasStore): unknown {
  const parts = addedUpIn(field);
  if (!parts.length) return store.get(field.node);
  return String(Math.round(parts.reduce((sum, { node }) => sum + (Number(store.get(node)) || 0), 0)));
}

/** What a field shows. */
export function shownIn(field: FieldComponent, store: CanvasStore): string {
  const held = heldIn(field, store);
  const text = held === undefined || held === null ? '' : String(held);
  if (!field.attributes?.formatRupee) return text;
  return text === '0' ? '' : withRupeeSign(text);
}
