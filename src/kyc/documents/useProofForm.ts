import { useEffect } from 'react';
import { addressProofs } from '@/api/localState';
import { useOnReturn } from '@/api/onReturn';
import { useForm } from '@/app/forms/useForm';

type Proof = ReturnType<typeof addressProofs.read>;

/** The texts of the proof as they are kept on the device, also where the same step was open above this one. */
export function useProofForm<Field extends string>(textsOf: (proof: Proof) => Record<Field, string>) {
  const form = useForm(textsOf(addressProofs.read()));
  const judge = (texts: Record<Field, string>) =>
    form.judge(...(Object.keys(texts) as Field[]).filter((field) => texts[field]));
  // Half a number may have been left there, and a passport may have run out since.
  useEffect(() => judge(form.values), []);
  useOnReturn(() => {
    const kept = textsOf(addressProofs.read());
    if ((Object.keys(kept) as Field[]).every((field) => kept[field] === form.typed[field])) return;
    form.restart(kept);
    judge(kept);
  });
  return form;
}
