import type { Problem } from '@/app/forms/useForm';
import { panErrorsList } from '@/names/constants';
import { lookup } from '@/services/lookup';
import { checkEmailValidity, checkPAN } from '@/services/validators';

const WRONG_PAN = 'Enter a valid PAN Number';

/** Accepts only the PAN of a person. The fourth letter is the type of the holder. */
export function importPanProblem(pan: string): Problem {
  if (!checkPAN(pan)) return WRONG_PAN;
  const holder = pan.charAt(3).toUpperCase();
  return holder === 'P' ? undefined : lookup(panErrorsList, holder, WRONG_PAN);
}

/** An empty field is invalid, but shows no message. */
export const importEmailProblem = (email: string): Problem =>
  email === '' || (!checkEmailValidity(email) && 'Please enter a valid email ID');

/** The hint below the PAN field. */
export function panNote(hasPan: boolean, mode: string): string {
  const warning = hasPan ? '' : 'PAN number once submitted cannot be modified later. ';
  const password = 'PAN number will be set as the password for your consolidated statement.';
  return mode === 'FORWARD_EMAIL' ? warning + password : warning;
}
