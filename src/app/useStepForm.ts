import { useEffect } from 'react';
import { onForget } from '@/services/remembered';
import { useForm } from './useForm';

const kept = new Map<string, Readonly<Record<string, string>>>();

/** Once all steps have gone out, or the user has signed out. */
export const forgetSteps = () => kept.clear();
onForget(forgetSteps);

/** The form of one step. Whoever goes back to an earlier step finds it as typed on the way forward. */
export function useStepForm<Field extends string>(step: string, empty: Readonly<Record<Field, string>>) {
  const form = useForm<Field>({ ...empty, ...kept.get(step) });
  useEffect(() => void kept.set(step, form.typed), [form.typed]);
  return form;
}
