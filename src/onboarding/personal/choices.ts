import { Gender, MaritalStatus } from '@/names/schemaEnums';

// The choices in forms about the user, and the values that the server gets for them.

export const GENDERS = Object.values(Gender);

export const genderOf = (answer: string): Gender | undefined => GENDERS.find((known) => known === answer);

const MARITAL: Readonly<Record<string, MaritalStatus>> = {
  Single: MaritalStatus.UNMARRIED,
  Married: MaritalStatus.MARRIED,
  // Fund houses have only these two values.
  Divorced: MaritalStatus.UNMARRIED,
};

export const MARITAL_LABELS = Object.keys(MARITAL);

export const maritalStatusOf = (label: string): MaritalStatus | undefined => MARITAL[label];

/** The label of a saved status; undefined if no label has it. */
export const maritalLabelOf = (status: string | null | undefined): string | undefined =>
  MARITAL_LABELS.find((label) => MARITAL[label] === status);
