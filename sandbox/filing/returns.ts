import { season } from '@/filing/season';
import { type Context, refusal, signedIn } from '../domain';
import type { Person } from '../people';
import { profileOf } from '../person/profile';
import { perPerson, perWorld, type World } from '../world';
import { newReturn, type TaxReturn, withSubmittedCopies } from './records';
import { earlierReturns, genderOf, namesOf, returnAt, slashDate } from './seeds';
import { withFirstName } from './singleName';
import { taxpayerOf } from './taxpayer';

/** The return that a request is about. By default, it is the one of this year. */
export interface ReturnArgs {
  entityIndex?: number | null;
  financialYear?: number | null;
}

/** A person's returns, by the year in which the financial year begins. */
export const returnsOf = perPerson((person, world) => {
  const returns = [returnAt(person.filing, person, world), ...earlierReturns(person.filing, person, world)];
  return new Map(returns.map((taxReturn) => [taxReturn.financialYear, withSubmittedCopies(taxReturn)]));
});

/** Fills in a new return with the details from the investment account, for the user to confirm or change. */
function fillIn({ person: entered }: TaxReturn, person: Person, world: World): void {
  if (entered.pan !== null || !profileOf(person, world).personal.pan) return;
  const existing = taxpayerOf(person, world);
  const { firstName, lastName } = namesOf(existing);
  Object.assign(entered, withFirstName(entered, { firstName, lastName }));
  entered.pan = existing.pan;
  entered.dateOfBirth ??= slashDate(existing.dateOfBirth);
  entered.gender ??= genderOf(existing) ?? null;
  entered.firstName ??= firstName || null;
  entered.lastName ??= lastName || null;
}

export function returnOf(context: Context, which: ReturnArgs = {}): TaxReturn {
  if (which.entityIndex) throw refusal('This account has one taxpayer only.');
  const person = signedIn(context);
  const returns = returnsOf(person, context.world);
  const year = which.financialYear ?? season.financialYear;
  const existing = returns.get(year) ?? newReturn(year);
  fillIn(existing, person, context.world);
  returns.set(year, existing);
  return existing;
}

/** Switches that apply to all users. */
export const configurationOf = perWorld(() => ({
  isEfilingEnabled: true,
  isEriPrefillDisabled: false,
  vontraProductMessageToUsers: null as string | null,
  vontraAddClientBanner: null as string | null,
}));
