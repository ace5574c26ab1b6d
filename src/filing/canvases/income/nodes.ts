import { baseTaxRecord } from '../nodes';

/** The salary that a form edits, and where the validation result speaks of it. */
export const salary = `${baseTaxRecord}.salarySection.salary`;
export const salaryErrors = `${baseTaxRecord}.individualTaxRecord.salarySection.\${index}`;
