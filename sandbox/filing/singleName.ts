import type { TaxReturn } from './records';

type Entered = TaxReturn['person'];

/** The tax office knows everybody by their last name: a single name is that, whichever field it was typed into. */
export function withLastName(entered: Entered): Entered {
  const [name, ...others] = [entered.firstName, entered.middleName, entered.lastName].filter((each) => each !== null);
  return name && others.length === 0 ? { ...entered, firstName: null, middleName: null, lastName: name } : entered;
}

/** Once the whole name is known, a single one that is not its last name was the first. */
export function withFirstName(entered: Entered, known: { firstName: string; lastName: string }): Entered {
  const { firstName, middleName, lastName } = entered;
  const isSingle = lastName !== null && firstName === null && middleName === null;
  const isLast = !known.firstName || lastName?.toLowerCase() === known.lastName.toLowerCase();
  return isSingle && !isLast ? { ...entered, firstName: lastName, lastName: null } : entered;
}
