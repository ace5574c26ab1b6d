import { season } from '@/filing/season';
import { type Context, refusal, signedIn } from '../domain';
import type { Person } from '../people';
import { profileOf } from '../person/profile';
import { perPerson, perWorld, type World } from '../world';
import { filedAsItStands, newReturn, type TaxReturn } from './records';
import { earlierReturns, genderOf, namesOf, returnAt, slashDate } from './seeds';
import { withFirstName } from './singleName';
import { taxpayerOf } from './taxpayer';

/** Which return a request means: this year's, unless it says another. */
export interface Which {
  entityIndex?: number | null;
  financialYear?: number | null;
}

/** A person's returns by the year in which the financial year begins. */
export const returnsOf = perPerson((person) => {
  const returns = [returnAt(person.filing, person), ...earlierReturns(person.filing, person)];
  return new Map(returns.map((taxReturn) => [taxReturn.financialYear, filedAsItStands(taxReturn)]));
});

/** What was given for investing stands in a new return, where the user confirms or changes it. */
function fillIn({ person: entered }: TaxReturn, person: Person, world: World): void {
  if (entered.pan !== null || !profileOf(person, world).personal.pan) return;
  const known = taxpayerOf(person, world);
  const { firstName, lastName } = namesOf(known);
  Object.assign(entered, withFirstName(entered, { firstName, lastName }));
  entered.pan = known.pan;
  entered.dateOfBirth ??= slashDate(known.dateOfBirth);
  entered.gender ??= genderOf(known) ?? null;
  entered.firstName ??= firstName || null;
  entered.lastName ??= lastName || null;
}

export function returnOf(context: Context, which: Which = {}): TaxReturn {
  if (which.entityIndex) throw refusal('This account has one taxpayer only.');
  const person = signedIn(context);
  const returns = returnsOf(person, context.world);
  const year = which.financialYear ?? season.financialYear;
  const known = returns.get(year) ?? newReturn(year);
  fillIn(known, person, context.world);
  returns.set(year, known);
  return known;
}

/** What the maker switches for everybody. */
export const configurationOf = perWorld(() => ({
  isEfilingEnabled: true,
  isEriPrefillDisabled: false,
  vontraProductMessageToUsers: null as string | null,
  vontraAddClientBanner: null as string | null,
}));
