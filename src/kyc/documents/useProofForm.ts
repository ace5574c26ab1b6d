import { useEffect } from 'react';
import { addressProofs } from '@/api/localState';
import { useOnReturn } from '@/api/onReturn';
import { useForm } from '@/app/forms/useForm';

type Proof = ReturnType<typeof addressProofs.read>;

/** A form with the stored texts of the address proof, which the same step may have changed on a screen above. */
export function useProofForm<Field extends string>(textsOf: (proof: Proof) => Record<Field, string>) {
  const form = useForm(textsOf(addressProofs.read()));
  const showProblems = (texts: Record<Field, string>) =>
    form.showProblems(...(Object.keys(texts) as Field[]).filter((field) => texts[field]));
  // The stored number may be incomplete, and a passport may have expired.
  useEffect(() => showProblems(form.values), []);
  useOnReturn(() => {
    const kept = textsOf(addressProofs.read());
    if ((Object.keys(kept) as Field[]).every((field) => kept[field] === form.typed[field])) return;
    form.restart(kept);
    showProblems(kept);
  });
  return form;
}
