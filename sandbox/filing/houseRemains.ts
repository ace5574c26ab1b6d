import { rupees } from './money';
import type { TaxReturn } from './records';

/** Home loans, by the field of their deduction. */
const HOME_LOANS = { sec80EE: 'deductionUS80EE', sec80EEA: 'deductionUS80EEA' } as const;

/** Deductions for the loan of a house that is not in the return, or not any more. */
export function loansWithoutHouse({ houses, individualDeductions }: TaxReturn): Record<string, string> {
  const left = (Object.keys(HOME_LOANS) as (keyof typeof HOME_LOANS)[]).filter(
    (section) => houses.length === 0 && rupees(individualDeductions[section]) > 0,
  );
  if (left.length === 0) return {};
  const fields = left.map((section) => [
    `deductionsForIndividual.${HOME_LOANS[section]}`,
    'The house of this loan is not in your return. Add it there, or erase this deduction',
  ]);
  return { ...Object.fromEntries(fields), deductionsForIndividual: 'The house of a home loan is not in your return' };
}

/** Tax that a tenant kept back, where no house of the return has a tenant. */
export function tenantsTaxWithoutHouse({ houses, otherTds }: TaxReturn): Record<string, string> {
  if (houses.some(({ houseOccupanyType }) => houseOccupanyType === 'RENTED')) return {};
  return Object.fromEntries(
    otherTds.flatMap(({ typeOfIncome }, index) =>
      typeOfIncome === 'HOUSE_PROPERTY'
        ? [
            [`${index}`, 'The rented house of this tax is not in your return'],
            [
              `${index}.TypeOfIncome`,
              'The rented house of this tax is not in your return. Add it there, or delete this entry',
            ],
          ]
        : [],
    ),
  );
}
