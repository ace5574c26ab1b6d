import { names } from '@/filing/names';
import type {
  Action,
  Choice,
  Component,
  ErrorDetails,
  FieldComponent,
  Json,
  Key,
  PickerComponent,
} from '@/workflow/types';
import { call, on } from './actions';
import { equal, validationError } from './conditions';
import { trueConstant } from './constants';

interface ErrorKey {
  /** Where the validation result speaks of the field, below the record's own key. Null: it never does. */
  errorKey?: string | null;
}
type FieldOptions = ErrorKey & Partial<Omit<FieldComponent, 'componentType' | 'node' | 'title'>>;
/** Labels that are their own values, or pairs. */
export type ChoiceItems = readonly (string | readonly [label: string, value: Json])[];
type ChoiceOptions = ErrorKey &
  Partial<Omit<PickerComponent, 'componentType' | 'node' | 'title' | 'items'>> & {
    /** The values of the node's enumeration when absent. */
    items?: ChoiceItems;
  };

const choiceOf = (item: ChoiceItems[number]): Choice =>
  typeof item === 'string' ? { label: item, value: item } : { label: item[0], value: item[1] };

/**
 * Builds the inputs of one record. Names are relative to the record's node, error keys to its key in the validation
 * result. A field without an error key is known there by its own node.
 */
export function fieldsOf(record: Key, recordErrors: Key = record) {
  const errors = (errorKey: string | null | undefined): { errorDetails?: ErrorDetails } =>
    errorKey === null
      ? {}
      : { errorDetails: validationError(errorKey === undefined ? undefined : `${recordErrors}.${errorKey}`) };

  const text = (name: string, title: string, { errorKey, ...more }: FieldOptions = {}): FieldComponent => ({
    componentType: 'Field',
    node: `${record}.${name}`,
    ...(title ? { title } : null),
    ...errors(errorKey),
    ...more,
  });

  const amount = (name: string, title: string, options?: FieldOptions) =>
    text(name, title, { keyPadType: 'Numeric', attributes: { formatRupee: true }, ...options });

  const date = (name: string, title: string, options?: FieldOptions) =>
    text(name, title, { fieldType: 'dateInput', keyPadType: 'Numeric', attributes: { formatDate: true }, ...options });

  /** Says below the field when a whole date can't be one. A canvas has one such field. */
  const checkedDate = (name: string, title: string, onChange: Action[] = [], options?: FieldOptions): Component => ({
    componentType: 'View',
    style: { gap: 0 },
    components: [
      date(name, title, {
        description: 'Enter in the format DD/MM/YYYY',
        actions: on('Change', call('IsDateValid', `${record}.${name}`), ...onChange),
        ...options,
      }),
      {
        componentType: 'View',
        name: 'isDateValid',
        condition: [equal(names.isDateInvalidFlag, trueConstant.name)],
        components: [{ componentType: 'Text', value: 'Invalid Date!', color: 'error' }],
      },
    ],
  });

  const choice = (name: string, title: string, { errorKey, items, ...more }: ChoiceOptions = {}): PickerComponent => ({
    componentType: 'Picker',
    node: `${record}.${name}`,
    ...(title ? { title } : null),
    ...(items ? { items: items.map(choiceOf) } : null),
    ...errors(errorKey),
    ...more,
  });

  /** Fills the town and the state once it is complete. */
  const pinCode = (name: string, title: string, fills: [city: string, state: string], options?: FieldOptions) =>
    text(name, title, {
      keyPadType: 'Numeric',
      actions: on(
        'Change',
        call(
          'PrefillAddressPage',
          [name, ...fills].map((each) => `${record}.${each}`),
        ),
      ),
      ...options,
    });

  return { text, amount, date, checkedDate, choice, pinCode };
}
