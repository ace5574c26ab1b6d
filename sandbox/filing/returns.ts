import { season } from '@/filing/season';
import { type Context, refusal, signedIn } from '../domain';
import { perPerson, perWorld } from '../world';
import { newReturn, type TaxReturn } from './records';
import { earlierReturns, returnAt } from './seeds';

/** Which return a request means: this year's, unless it says another. */
export interface Which {
  entityIndex?: number | null;
  financialYear?: number | null;
}

/** A person's returns by the year in which the financial year begins. */
export const returnsOf = perPerson((person) => {
  const returns = [returnAt(person.filing, person), ...earlierReturns(person.filing, person)];
  return new Map(returns.map((taxReturn) => [taxReturn.financialYear, taxReturn]));
});

export function returnOf(context: Context, which: Which = {}): TaxReturn {
  if (which.entityIndex) throw refusal('This account has one taxpayer only.');
  const returns = returnsOf(signedIn(context), context.world);
  const year = which.financialYear ?? season.financialYear;
  const known = returns.get(year) ?? newReturn(year);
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
