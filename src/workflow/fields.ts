import { type Holds, readTyped } from '@/services/typedText';
import { eachComponent } from './components';
import { typeDate, wholeDate, withRupeeSign } from './format';
import type { Known } from './known';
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

/** The amounts in the open list below a total. */
export const partsOf = ({ table }: FieldComponent): FieldComponent[] =>
  [...eachComponent(table)].filter(
    (part): part is FieldComponent => part.componentType === 'Field' && Boolean(part.attributes?.formatRupee),
  );

/** The form around a field: what it holds, and what the server had. */
interface Form {
  readonly store: CanvasStore;
  readonly known: Known;
}

/** What a total comes to. It is typed, unless a part of it is given: without its parts nothing is left of such a one. */
export function totalOf(field: FieldComponent, { store, known }: Form): unknown {
  const parts = partsOf(field);
  const amounts = parts.flatMap(({ node }) => store.get(node) || []);
  if (!amounts.length) {
    const hadParts = parts.some(({ node }) => known.has(node));
    return hadParts || (field.table && field.disabled) ? '' : store.get(field.node);
  }
  const paise = amounts.reduce<number>((sum, amount) => sum + Math.round((Number(amount) || 0) * 100), 0);
  return (paise / 100).toFixed(paise % 100 ? 2 : 0);
}

/** What a field shows. */
export function shownIn(field: FieldComponent, form: Form): string {
  const held = totalOf(field, form);
  const text = held === undefined || held === null ? '' : String(held);
  if (!field.attributes?.formatRupee) return text;
  return text === '0' ? '' : withRupeeSign(text);
}
