import { type Holds, readTyped } from '@/services/typedText';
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

/** What a field shows. */
export function shownIn(field: FieldComponent, store: CanvasStore): string {
  const held = store.get(field.node);
  const text = held === undefined || held === null ? '' : String(held);
  if (!field.attributes?.formatRupee) return text;
  return text === '0' ? '' : withRupeeSign(text);
}
