import type { Problem } from '@/app/forms/useForm';
import { panErrorsList } from '@/names/constants';
import { lookup } from '@/services/lookup';
import { checkEmailValidity, checkPAN } from '@/services/validators';

const WRONG_PAN = 'Enter a valid PAN Number';

/** Only a person's own PAN passes: its fourth letter says whose it is. */
export function importPanProblem(pan: string): Problem {
  if (!checkPAN(pan)) return WRONG_PAN;
  const holder = pan.charAt(3).toUpperCase();
  return holder === 'P' ? undefined : lookup(panErrorsList, holder, WRONG_PAN);
}

/** An empty field is not ready, but says nothing. */
export const importEmailProblem = (email: string): Problem =>
  email === '' || (!checkEmailValidity(email) && 'Please enter a valid email ID');

/** What the user should know of the PAN before sending it. */
export function panNote(hasPan: boolean, mode: string): string {
  const isFinal = hasPan ? '' : 'PAN number once submitted cannot be modified later. ';
  const isPassword = 'PAN number will be set as the password for your consolidated statement.';
  return mode === 'FORWARD_EMAIL' ? isFinal + isPassword : isFinal;
}
