import { baseTaxRecord } from '../nodes';

export const deductionSection = `${baseTaxRecord}.deductionSection`;
export const individualDeductions = `${baseTaxRecord}.individualDeductions`;

/** The donation that a form edits, and its key in the validation result. */
export const donation = `${deductionSection}.deduction80G`;
export const donationErrors = `${baseTaxRecord}.commonDeduction.section80G.\${index}`;
