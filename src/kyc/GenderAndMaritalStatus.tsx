import { ChipQuestion } from '@/onboarding/personal/ChipQuestion';
import { GENDERS, MARITAL_LABELS } from '@/onboarding/personal/choices';

interface Answer {
  value: string;
  error?: string;
  onChangeText: (answer: string) => void;
}

interface Props {
  fields: Record<'gender' | 'maritalStatus', Answer>;
}

export function GenderAndMaritalStatus({ fields }: Props) {
  const question = (label: string, answers: readonly string[], { value, error, onChangeText }: Answer) => (
    <ChipQuestion answers={answers} chosen={value} error={error} label={label} onChoose={onChangeText} />
  );
  return (
    <>
      {question('Gender', GENDERS, fields.gender)}
      {question('Marital Status', MARITAL_LABELS, fields.maritalStatus)}
    </>
  );
}
