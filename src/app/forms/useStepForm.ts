import { useEffect, useRef } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { onSignOut } from '@/services/storedValue';
import { useNavigation } from '../navigation/useNavigation';
import { type Known, newerOf, useForm } from './useForm';

interface Kept {
  typed: Readonly<Record<string, string>>;
  /** What the user's record said of these fields by then. */
  known?: Known<string>;
}
const kept = new Map<string, Kept>();

/** Once all steps have gone out, or the user has signed out. */
export const forgetSteps = () => kept.clear();
onSignOut(forgetSteps);

interface Stored<Field extends string> {
  /** What the user's record says of the fields. Another form may have changed it since they were typed here. */
  known?: Known<Field>;
  /** Fields that are one answer, such as a place. */
  asOne?: readonly Field[];
}

/** The form of one step. Whoever goes back to an earlier step finds it as typed on the way forward. */
export function useStepForm<Field extends string>(
  step: string,
  empty: Readonly<Record<Field, string>>,
  { known, asOne }: Stored<NoInfer<Field>> = {},
) {
  const navigation = useNavigation();
  const form = useForm<Field>({ ...empty, ...kept.get(step)?.typed });
  const before = useRef(kept.get(step)?.known);
  useEffect(() => void kept.set(step, { known: before.current, typed: form.typed }), [form.typed]);

  useEffect(() => {
    if (!known) return;
    const changes = newerOf<Field>(known, before.current ?? known, asOne);
    before.current = known;
    kept.set(step, { typed: form.typed, known });
    // What is still empty waits for the user.
    const typed = (Object.keys(changes) as Field[]).filter((name) => form.typed[name]);
    const newer = Object.fromEntries(typed.map((name) => [name, changes[name]])) as Known<Field>;
    if (navigation.isFocused()) form.fill(newer);
    else form.renew(newer, {});
  }, [JSON.stringify(known)]);

  // The same step may have been open above.
  useOnReturn(() => {
    const newest = kept.get(step)?.typed;
    if (newest && newest !== form.typed) form.restart({ ...empty, ...newest });
  });
  return form;
}
