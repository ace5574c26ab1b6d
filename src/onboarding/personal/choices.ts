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
