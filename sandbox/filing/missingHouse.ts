import type { HouseRecord } from './houseProperty';
import { rupees } from './money';
import type { TaxReturn } from './records';

/** Error messages by the key of the field and of the card that leads to it. */
type Messages = Record<string, string>;

const LOAN = 'No house in your return has interest on this loan. Enter it there, or erase this deduction';

const hasLoan = ({ interestPaidForFinancialYear, totalInterestPaidDuringPreConstruction }: HouseRecord): boolean =>
  rupees(interestPaidForFinancialYear) > 0 || rupees(totalInterestPaidDuringPreConstruction) > 0;

/** Deductions for a home loan although no house in the return has one. */
export function loansWithoutHouse({ houses, individualDeductions: { sec80EE, sec80EEA } }: TaxReturn): Messages {
  const card = 'deductionsForIndividual';
  if (houses.some(hasLoan)) return {};
  return {
    ...(rupees(sec80EE) > 0 && { [card]: LOAN, [`${card}.deductionUS80EE`]: LOAN }),
    ...(rupees(sec80EEA) > 0 && { [card]: LOAN, [`${card}.deductionUS80EEA`]: LOAN }),
  };
}
