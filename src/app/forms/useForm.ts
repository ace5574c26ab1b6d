import { useState } from 'react';
import { afterPressRelease } from '@/platform/pressRelease';
import { useToday } from '../navigation/useToday';

type Values<Field extends string> = Readonly<Record<Field, string>>;

/** The server's error messages by field. Of several messages the first is shown. */
type Refusals<Field extends string> = Partial<Record<Field, string | readonly (string | null)[] | null>>;

/** Values from the server, for some of the fields. */
export type FieldValues<Field extends string> = { readonly [name in Field]?: string | null };

/** The values that differ from the response before. Fields in `linked`, such as city and state, change together. */
export function changedValues<Field extends string>(
  known: FieldValues<Field>,
  before: FieldValues<NoInfer<Field>>,
  linked: readonly NoInfer<Field>[] = [],
): FieldValues<Field> {
  const isNewer = (name: Field) => Boolean(known[name]) && known[name] !== before[name];
  const isOneNewer = linked.some(isNewer);
  const names = (Object.keys(known) as Field[]).filter(
    (name) => isNewer(name) || (isOneNewer && linked.includes(name)),
  );
  return Object.fromEntries(names.map((name) => [name, known[name]])) as FieldValues<Field>;
}

/** The error message of a value, or true if the value isn't valid yet, but there is no message to show. */
export type Problem = string | boolean | null | undefined;
export type Rules<Field extends string> = Record<Field, (value: string, values: Values<Field>) => Problem>;

/** The state of a form, independent of React. */
export interface FormState<Field extends string> {
  typed: Values<Field>;
  /** Only touched fields show a message. A field that was focused but not changed ("left") can still be prefilled. */
  touched: Partial<Record<Field, 'changed' | 'left'>>;
  refused: Partial<Record<Field, string>>;
  /** Whether the user has changed something since the server refused the form. */
  isCorrected: boolean;
}

const firstOf = (messages: string | readonly (string | null)[] | null | undefined) =>
  (typeof messages === 'string' ? messages : messages?.[0]) || undefined;

function put<Field extends string>(state: FormState<Field>, values: Partial<Values<Field>>): FormState<Field> {
  const changed = (Object.keys(values) as Field[]).filter((name) => values[name] !== state.typed[name]);
  if (changed.length === 0) return state;
  const refused = { ...state.refused };
  for (const name of changed) delete refused[name];
  return { ...state, typed: { ...state.typed, ...values }, refused, isCorrected: true };
}

export const FormUpdates = {
  start: <Field extends string>(typed: Values<Field>): FormState<Field> => ({
    typed,
    touched: {},
    refused: {},
    isCorrected: true,
  }),

  set<Field extends string>(state: FormState<Field>, values: Partial<Values<NoInfer<Field>>>): FormState<Field> {
    const touched = { ...state.touched };
    for (const name of Object.keys(values) as Field[]) touched[name] = 'changed';
    return { ...put(state, values), touched };
  },

  leave: <Field extends string>(state: FormState<Field>, name: NoInfer<Field>): FormState<Field> =>
    state.touched[name] ? state : { ...state, touched: { ...state.touched, [name]: 'left' } },

  fill<Field extends string>(state: FormState<Field>, known: FieldValues<NoInfer<Field>>): FormState<Field> {
    const names = (Object.keys(state.typed) as Field[]).filter(
      (name) => known[name] && state.touched[name] !== 'changed',
    );
    return put(state, Object.fromEntries(names.map((name) => [name, known[name]])) as Partial<Values<Field>>);
  },

  /** Like `fill`, but values that have changed since `before` also replace what the user typed. */
  renew<Field extends string>(
    state: FormState<Field>,
    known: FieldValues<NoInfer<Field>>,
    before: FieldValues<NoInfer<Field>>,
    linked: readonly NoInfer<Field>[] = [],
  ): FormState<Field> {
    const touched = { ...state.touched };
    for (const name of Object.keys(changedValues(known, before, linked)) as Field[])
      if (touched[name]) touched[name] = 'left';
    return FormUpdates.fill({ ...state, touched }, known);
  },

  refuse<Field extends string>(state: FormState<Field>, refusals: Refusals<NoInfer<Field>>): FormState<Field> {
    const names = (Object.keys(state.typed) as Field[]).filter((name) => firstOf(refusals[name]));
    const refused = Object.fromEntries(names.map((name) => [name, firstOf(refusals[name])]));
    return { ...state, refused: refused as FormState<Field>['refused'], isCorrected: names.length === 0 };
  },
};

const trimmed = <Field extends string>(typed: Values<Field>) =>
  Object.fromEntries(Object.entries<string>(typed).map(([name, value]) => [name, value.trim()])) as Values<Field>;

/** Applies the rule of each field, for its message and for whether the form can be submitted. */
export function validate<Field extends string>({ typed, refused, isCorrected }: FormState<Field>, rules: Rules<Field>) {
  const values = trimmed(typed);
  const names = Object.keys(typed) as Field[];
  const problems = Object.fromEntries(names.map((name) => [name, rules[name](values[name], values)])) as Record<
    Field,
    Problem
  >;
  return {
    /** Enables the button. A form that the server refused can't be submitted again unchanged. */
    isValid: isCorrected && !names.some((name) => problems[name]),
    messageOf(name: Field): string | undefined {
      const problem = refused[name] ?? problems[name];
      return typeof problem === 'string' && problem ? problem : undefined;
    },
  };
}

/**
 * The texts of a form. Name the fields with their initial values, look up what depends on them, then `check`:
 *
 *     const form = useForm({ name: '', pin: '' });
 *     const place = usePinLookup(form.values.pin);
 *     const { fields, isValid } = form.check({ name: nameProblem, pin: () => lookupProblem(place, PIN_TEXTS) });
 *     <Input {...fields.pin} label="PIN Code" />
 *
 * A message is shown once the user has changed or left its field. Choices are fields too: `set({ gender })`.
 */
export function useForm<Field extends string>(start: Values<Field>) {
  const [state, setState] = useState(() => FormUpdates.start(start));
  // Rules may depend on today's date, so the form is checked again when the user comes back on another day.
  useToday();
  const set = (values: Partial<Values<Field>>) => setState((before) => FormUpdates.set(before, values));

  return {
    /** Trimmed: for the rules and for the request. */
    values: trimmed(state.typed),
    /** Not trimmed, for passwords. */
    typed: state.typed,
    /** Sets fields as if the user had changed them. */
    set,
    /** Resets the form to its initial values, or to others. */
    restart: (typed: Values<Field> = start) => setState(FormUpdates.start(typed)),
    /** Prefills the fields that the user has not changed. */
    fill: (known: FieldValues<Field>) => setState((before) => FormUpdates.fill(before, known)),
    /** The same after the user has saved newer values on another screen: these replace what was typed here. */
    renew: (known: FieldValues<Field>, before: FieldValues<Field>, linked?: readonly Field[]) =>
      setState((state) => FormUpdates.renew(state, known, before, linked)),
    /** The values as `fill` would leave them, for a form that reads the record once more before saving. */
    valuesWith: (known: FieldValues<Field>) => trimmed(FormUpdates.fill(state, known).typed),
    /** Shows the messages of these fields at once, as if the user had left them: for prefilled values. */
    showProblems: (...names: NoInfer<Field>[]) =>
      setState((before) => names.reduce<FormState<Field>>((state, name) => FormUpdates.leave(state, name), before)),
    /** Shows the server's messages at their fields until the user changes them. False if there are none. */
    refuse(refusals: Refusals<Field> | null | undefined): boolean {
      const next = FormUpdates.refuse(state, refusals ?? {});
      setState((before) => FormUpdates.refuse(before, refusals ?? {}));
      return !next.isCorrected;
    },

    /** `onInvalid` is called when the user leaves a field that has a message. */
    check(rules: Rules<Field>, onInvalid?: (name: Field, message: string, value: string) => void) {
      const { isValid, messageOf } = validate(state, rules);
      const field = (name: Field) => ({
        value: state.typed[name],
        error: state.touched[name] || state.refused[name] ? messageOf(name) : undefined,
        onChangeText: (text: string) => set({ [name]: text } as Partial<Values<Field>>),
        onBlur() {
          afterPressRelease(() => setState((before) => FormUpdates.leave(before, name)));
          const message = messageOf(name);
          if (message) onInvalid?.(name, message, state.typed[name]);
        },
      });
      const names = Object.keys(state.typed) as Field[];
      return {
        isValid,
        fields: Object.fromEntries(names.map((name) => [name, field(name)])) as Record<Field, ReturnType<typeof field>>,
      };
    },
  };
}
