import { parseSlashDay } from './dates';
import type { TaxReturn } from './records';

/** Full years on the last day of the financial year. */
export function ageOf({ person, financialYear }: Pick<TaxReturn, 'person' | 'financialYear'>): number {
  const [, month = '', year = ''] = parseSlashDay(person.dateOfBirth) === null ? [] : person.dateOfBirth!.split(/[/-]/);
  return year ? financialYear + 1 - Number(year) - (Number(month) > 3 ? 1 : 0) : 0;
}

export const isSenior = (taxReturn: Pick<TaxReturn, 'person' | 'financialYear'>): boolean => ageOf(taxReturn) >= 60;
