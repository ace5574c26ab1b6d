import type { Problem } from '@/app/forms/useForm';
import { panErrorsList } from '@/names/constants';
import { yearDiff } from '@/services/dates';
import { checkIfOnlyAlphabets, checkPAN } from '@/services/validators';

const WRONG_PAN = 'Please enter a valid PAN';

/** Accepts only a person's PAN, whose fourth letter is P. If just the rest is wrong, there is no message. */
export function panProblem(pan: string, isHalfRight = (text: string) => text.length === 10): Problem {
  const holder = pan.charAt(3).toUpperCase();
  if (checkPAN(pan)) {
    if (holder === 'P') return undefined;
    return panErrorsList[holder as keyof typeof panErrorsList] ?? WRONG_PAN;
  }
  return holder === 'P' && isHalfRight(pan) ? true : WRONG_PAN;
}

export function nameProblem(name: string): Problem {
  if (!name) return 'Enter a Valid Name';
  return !checkIfOnlyAlphabets(name) && 'Name should not contain special characters/numeric digits';
}

/** The date as "YYYY-MM-DD", in the device's time zone. */
export function birthDateProblem(date: string): Problem {
  if (!date) return 'Should be in dd-mm-yyyy format';
  const age = yearDiff(`${date}T00:00`);
  if (age < 0) return 'Date cannot be in future';
  if (age < 18) return 'Investor’s age should be more than 18 years';
  return age >= 100 && 'Investor’s age should be less than 100 years';
}
