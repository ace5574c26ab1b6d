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
  /**
   * Key of the field in the validation result, below `recordErrors`. Default: the field's node. Null: the field shows
   * no validation errors.
   */
  errorKey?: string | null;
}
type FieldOptions = ErrorKey & Partial<Omit<FieldComponent, 'componentType' | 'node' | 'title'>>;
/** A label that is also the value, or a pair of label and value. */
export type ChoiceItems = readonly (string | readonly [label: string, value: Json])[];
type ChoiceOptions = ErrorKey &
  Partial<Omit<PickerComponent, 'componentType' | 'node' | 'title' | 'items'>> & {
    /** Default: the values of the node's enumeration. */
    items?: ChoiceItems;
  };

const choiceOf = (item: ChoiceItems[number]): Choice =>
  typeof item === 'string' ? { label: item, value: item } : { label: item[0], value: item[1] };

/**
 * Builders for the inputs of a record, on a page and in a sheet. Each input says what it holds: by its builder, or by
 * `holds`, `allCaps` or `keyPadType` in the options of `text`. `record` is the node of the record and `recordErrors`
 * its key in the validation result; the names of the inputs are relative to them.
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

  /**
   * A date field that shows a message for an impossible date. Only one per canvas, since the message has a fixed name.
   */
  const checkedDate = (name: string, title: string, onChange: Action[] = [], options?: FieldOptions): Component => ({
    componentType: 'View',
    style: { gap: 0 },
    components: [
      date(name, title, {
        description: 'Enter in the format DD/MM/YYYY',
        actions: [
          ...on('Change', call('IsDateValid', `${record}.${name}`), ...onChange),
          ...on('Blur', call('IsDateValid', `${record}.${name}`, names.isDateInvalidFlag, true)),
        ],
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

  /** A PIN code that fills in the town and the state once it is complete. */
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
