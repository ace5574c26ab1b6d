import { baseTaxRecord } from '../nodes';

/** The salary that a form edits, and its key in the validation result. */
export const salary = `${baseTaxRecord}.salarySection.salary`;
export const salaryErrors = `${baseTaxRecord}.individualTaxRecord.salarySection.\${index}`;
/** What identifies an employer in the list of salaries. */
export const employerNames = ['nameOfEmployer', 'tanOfEmployer'] as const;
