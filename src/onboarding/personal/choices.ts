import { Gender, MaritalStatus } from '@/names/schemaEnums';

// What the forms about the user offer, and what the server gets for it.

export const GENDERS = Object.values(Gender);

const MARITAL: Readonly<Record<string, MaritalStatus>> = {
  Single: MaritalStatus.UNMARRIED,
  Married: MaritalStatus.MARRIED,
  // The fund houses know no third answer.
  Divorced: MaritalStatus.UNMARRIED,
};

export const MARITAL_LABELS = Object.keys(MARITAL);

export const maritalStatusOf = (label: string): MaritalStatus | undefined => MARITAL[label];

/** The answer that a saved status stands for; none for a status that no answer gives. */
export const maritalLabelOf = (status: string | null | undefined): string | undefined =>
  MARITAL_LABELS.find((label) => MARITAL[label] === status);
