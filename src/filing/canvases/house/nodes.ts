import { baseTaxRecord } from '../nodes';

/** The house that a form edits, and its key in the validation result. */
export const house = `${baseTaxRecord}.housePropertySection.houseProperty`;
export const houseErrors = `${baseTaxRecord}.housePropertySection.\${index}`;

export const otherIncomeRecord = `${baseTaxRecord}.otherIncome`;
export const otherIncomeErrors = `${baseTaxRecord}.individualTaxRecord.otherIncome`;
