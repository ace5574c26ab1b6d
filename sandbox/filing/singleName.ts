import type { TaxReturn } from './records';

type PersonalInfo = TaxReturn['person'];

/** The tax office requires a last name. A single name becomes the last name, whatever field it was typed into. */
export function withLastName(entered: PersonalInfo): PersonalInfo {
  const [name, ...others] = [entered.firstName, entered.middleName, entered.lastName].filter((each) => each !== null);
  return name && others.length === 0 ? { ...entered, firstName: null, middleName: null, lastName: name } : entered;
}

/** Corrects a single name when the whole name is known: if it is not the last name, it becomes the first name. */
export function withFirstName(entered: PersonalInfo, known: { firstName: string; lastName: string }): PersonalInfo {
  const { firstName, middleName, lastName } = entered;
  const isSingle = lastName !== null && firstName === null && middleName === null;
  const isLast = !known.firstName || lastName?.toLowerCase() === known.lastName.toLowerCase();
  return isSingle && !isLast ? { ...entered, firstName: lastName, lastName: null } : entered;
}
