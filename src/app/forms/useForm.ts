import { useState } from 'react';
import { afterPressRelease } from '@/platform/pressRelease';
import { useToday } from '../navigation/useToday';

type Values<Field extends string> = Readonly<Record<Field, string>>;

/** What the server refuses, field by field; of several messages the first is shown. */
type Refusals<Field extends string> = Partial<Record<Field, string | readonly (string | null)[] | null>>;

/** What an answer knows of the fields. */
export type Known<Field extends string> = { readonly [name in Field]?: string | null };

/** What an answer knows otherwise than the one before. Fields that are one answer, such as a place, are newer together. */
export function newerOf<Field extends string>(
  known: Known<Field>,
  before: Known<NoInfer<Field>>,
  asOne: readonly NoInfer<Field>[] = [],
): Known<Field> {
  const isNewer = (name: Field) => Boolean(known[name]) && known[name] !== before[name];
  const isOneNewer = asOne.some(isNewer);
  const names = (Object.keys(known) as Field[]).filter((name) => isNewer(name) || (isOneNewer && asOne.includes(name)));
  return Object.fromEntries(names.map((name) => [name, known[name]])) as Known<Field>;
}

/** What is wrong with a value; true where it is not ready, but there is nothing to say. */
export type Problem = string | boolean | null | undefined;
export type Rules<Field extends string> = Record<Field, (value: string, values: Values<Field>) => Problem>;

/** The form as it was typed, without React. */
export interface FormState<Field extends string> {
  typed: Values<Field>;
  /** Only these show a message. Whoever has only passed through a field still gets it filled. */
  touched: Partial<Record<Field, 'changed' | 'left'>>;
  refused: Partial<Record<Field, string>>;
  /** Something was changed since the server has refused. */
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

export const FormSteps = {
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

  fill<Field extends string>(state: FormState<Field>, known: Known<NoInfer<Field>>): FormState<Field> {
    const names = (Object.keys(state.typed) as Field[]).filter(
      (name) => known[name] && state.touched[name] !== 'changed',
    );
    return put(state, Object.fromEntries(names.map((name) => [name, known[name]])) as Partial<Values<Field>>);
  },

  /** `fill`, where what has changed since `before` is newer than what was typed. */
  renew<Field extends string>(
    state: FormState<Field>,
    known: Known<NoInfer<Field>>,
    before: Known<NoInfer<Field>>,
    asOne: readonly NoInfer<Field>[] = [],
  ): FormState<Field> {
    const touched = { ...state.touched };
    for (const name of Object.keys(newerOf(known, before, asOne)) as Field[]) if (touched[name]) touched[name] = 'left';
    return FormSteps.fill({ ...state, touched }, known);
  },

  refuse<Field extends string>(state: FormState<Field>, refusals: Refusals<NoInfer<Field>>): FormState<Field> {
    const names = (Object.keys(state.typed) as Field[]).filter((name) => firstOf(refusals[name]));
    const refused = Object.fromEntries(names.map((name) => [name, firstOf(refusals[name])]));
    return { ...state, refused: refused as FormState<Field>['refused'], isCorrected: names.length === 0 };
  },
};

const trimmed = <Field extends string>(typed: Values<Field>) =>
  Object.fromEntries(Object.entries<string>(typed).map(([name, value]) => [name, value.trim()])) as Values<Field>;

/** One rule for each field gives both its message and its part of the button. */
export function judge<Field extends string>({ typed, refused, isCorrected }: FormState<Field>, rules: Rules<Field>) {
  const values = trimmed(typed);
  const names = Object.keys(typed) as Field[];
  const problems = Object.fromEntries(names.map((name) => [name, rules[name](values[name], values)])) as Record<
    Field,
    Problem
  >;
  return {
    /** The button is on exactly then. What the server has refused is not sent again unchanged. */
    isValid: isCorrected && !names.some((name) => problems[name]),
    messageOf(name: Field): string | undefined {
      const problem = refused[name] ?? problems[name];
      return typeof problem === 'string' && problem ? problem : undefined;
    },
  };
}

/**
 * The texts of a form. First name the fields with what they start with, then look up what depends on them, then `check`:
 *
 *     const form = useForm({ name: '', pin: '' });
 *     const place = usePinLookup(form.values.pin);
 *     const { fields, isValid } = form.check({ name: nameProblem, pin: () => lookupProblem(place, PIN_TEXTS) });
 *     <Input {...fields.pin} label="PIN Code" />
 *
 * A message shows once the user has changed or left its field. Choices are fields too: `set({ gender })`.
 */
export function useForm<Field extends string>(start: Values<Field>) {
  const [state, setState] = useState(() => FormSteps.start(start));
  // A date that was refused last night may be right today, and the other way about.
  useToday();
  const set = (values: Partial<Values<Field>>) => setState((before) => FormSteps.set(before, values));

  return {
    /** Without blanks around them: what the rules judge and the server gets. */
    values: trimmed(state.typed),
    /** With every blank, for passwords. */
    typed: state.typed,
    /** By the user's choice, or because it follows from another field. */
    set,
    /** As if nothing had been typed yet: with what the form started with, or with other texts. */
    restart: (typed: Values<Field> = start) => setState(FormSteps.start(typed)),
    /** Takes over what an answer knows; what the user has changed before it came stays. */
    fill: (known: Known<Field>) => setState((before) => FormSteps.fill(before, known)),
    /** The same for what was saved on a screen above: there the user has decided anew. */
    renew: (known: Known<Field>, before: Known<Field>, asOne?: readonly Field[]) =>
      setState((state) => FormSteps.renew(state, known, before, asOne)),
    /** What `fill` would leave there: for a record that is read again as the form is saved. */
    valuesWith: (known: Known<Field>) => trimmed(FormSteps.fill(state, known).typed),
    /** Says at once what is wrong with these, as if the user had left them: for what a form brings along. */
    judge: (...names: NoInfer<Field>[]) =>
      setState((before) => names.reduce<FormState<Field>>((state, name) => FormSteps.leave(state, name), before)),
    /** Shows the server's messages at their fields until these change; false when there are none. */
    refuse(refusals: Refusals<Field> | null | undefined): boolean {
      const next = FormSteps.refuse(state, refusals ?? {});
      setState((before) => FormSteps.refuse(before, refusals ?? {}));
      return !next.isCorrected;
    },

    /** `onInvalid` hears of a field that is left with a message. */
    check(rules: Rules<Field>, onInvalid?: (name: Field, message: string, value: string) => void) {
      const { isValid, messageOf } = judge(state, rules);
      const field = (name: Field) => ({
        value: state.typed[name],
        error: state.touched[name] || state.refused[name] ? messageOf(name) : undefined,
        onChangeText: (text: string) => set({ [name]: text } as Partial<Values<Field>>),
        onBlur() {
          afterPressRelease(() => setState((before) => FormSteps.leave(before, name)));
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
