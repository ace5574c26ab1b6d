import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { whenSessionEnds } from '@/services/sessionSpan';
import { useNavigation } from '../navigation/useNavigation';
import { changedValues, type FieldValues, useForm } from './useForm';

interface Kept {
  typed: Readonly<Record<string, string>>;
  /** The values of the user's record at that time. */
  known?: FieldValues<string>;
}
const kept = new Map<string, Kept>();

/** Call it when the last step is submitted. */
export const forgetSteps = () => kept.clear();
whenSessionEnds(forgetSteps);

interface Stored<Field extends string> {
  /** The current values of the user's record. Another form may have changed them since the user typed here. */
  known?: FieldValues<Field>;
  /** Fields that change together, such as city and state. */
  linked?: readonly Field[];
}

/** `useForm` for one step of several: the texts are kept when the user goes back and forth. */
export function useStepForm<Field extends string>(
  step: string,
  empty: Readonly<Record<Field, string>>,
  { known, linked }: Stored<NoInfer<Field>> = {},
) {
  const navigation = useNavigation();
  const form = useForm<Field>({ ...empty, ...kept.get(step)?.typed });
  const before = useRef(kept.get(step)?.known);
  useEffect(() => void kept.set(step, { known: before.current, typed: form.typed }), [form.typed]);

  useEffect(() => {
    if (!known) return;
    const changes = changedValues<Field>(known, before.current ?? known, linked);
    before.current = known;
    kept.set(step, { typed: form.typed, known });
    // Empty fields stay empty: the user fills them in.
    const typed = (Object.keys(changes) as Field[]).filter((name) => form.typed[name]);
    const newer = Object.fromEntries(typed.map((name) => [name, changes[name]])) as FieldValues<Field>;
    if (navigation.isFocused()) form.fill(newer);
    else form.renew(newer, {});
  }, [JSON.stringify(known)]);

  // The same step may have been edited on another screen of the stack.
  useOnReturn(() => {
    const newest = kept.get(step)?.typed;
    if (newest && newest !== form.typed) form.restart({ ...empty, ...newest });
  });
  return form;
}
