import { parseSlashDay } from './dates';
import type { TaxReturn } from './records';

/** Age in years on the last day of the financial year. A person born on 1 April completes a year on the day before. */
export function ageOf({ person, financialYear }: Pick<TaxReturn, 'person' | 'financialYear'>): number {
  const born = parseSlashDay(person.dateOfBirth);
  if (born === null) return 0;
  const dayBefore = new Date((born - 1) * 86_400_000);
  return financialYear + 1 - dayBefore.getUTCFullYear() - (dayBefore.getUTCMonth() >= 3 ? 1 : 0);
}

export const isSenior = (taxReturn: Pick<TaxReturn, 'person' | 'financialYear'>): boolean => ageOf(taxReturn) >= 60;
