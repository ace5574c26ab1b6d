import { type Holds, readTyped } from '@/services/typedText';
import { eachComponent } from './components';
import { asAmount, typeDate, wholeDate, withRupeeSign } from './format';
import type { CanvasStore } from './stores';
import type { FieldComponent } from './types';

export const isDate = ({ fieldType, attributes }: FieldComponent): boolean =>
  fieldType === 'dateInput' || attributes?.formatDate === true;

/** What the user enters into a field, for the reader of typed text. */
export function holdsOf({ holds, attributes, allCaps, keyPadType }: FieldComponent): Holds {
  if (holds) return holds;
  if (attributes?.formatRupee) return 'rupeesAndPaise';
  if (attributes?.textContentType === 'password') return 'exact';
  if (allCaps) return 'code';
  return keyPadType === 'Numeric' ? 'digits' : keyPadType === 'Email' ? 'address' : 'text';
}

/** The value to store while the user types: amounts without "₹" and commas, dates with slashes. */
export function readField(field: FieldComponent, before: string, text: string): string {
  if (isDate(field)) return typeDate(before, text);
  return readTyped(holdsOf(field), before, text, field.maxLength);
}

/** The value to store when the user has finished typing: "12." becomes "12", and "4/03/2023" becomes "04/03/2023". */
export function settledText(field: FieldComponent, text: string): string {
  if (isDate(field)) return wholeDate(text);
  if (holdsOf(field) === 'exact') return text;
  return field.attributes?.formatRupee ? text.replace(/\.$/, '') : text.trimEnd();
}

/** The amounts that a disabled total adds up: those in its open list. The server computes such a total the same way. */
export const addedUpIn = ({ disabled, table }: FieldComponent): FieldComponent[] =>
  [...eachComponent(disabled ? table : null)].filter(
    (part): part is FieldComponent => part.componentType === 'Field' && Boolean(part.attributes?.formatRupee),
  );

/** The value of a field. An editable total keeps its own value, even if the sum of its parts differs. */
export function heldIn(field: FieldComponent, store: CanvasStore): unknown {
  const parts = addedUpIn(field);
  if (!parts.length) return store.get(field.node);
  return String(Math.round(parts.reduce((sum, { node }) => sum + asAmount(store.get(node)), 0)));
}

/** The text that a field shows. */
export function shownIn(field: FieldComponent, store: CanvasStore): string {
  const held = heldIn(field, store);
  const text = held === undefined || held === null ? '' : String(held);
  if (!field.attributes?.formatRupee) return text;
  return text === '0' ? '' : withRupeeSign(text);
}
