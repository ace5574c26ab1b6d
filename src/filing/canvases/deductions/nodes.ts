import { baseTaxRecord } from '../nodes';

export const deductionSection = `${baseTaxRecord}.deductionSection`;
export const individualDeductions = `${baseTaxRecord}.individualDeductions`;

/** The donation that a form edits, and where the validation result speaks of it. */
export const donation = `${deductionSection}.deduction80G`;
export const donationErrors = `${baseTaxRecord}.commonDeduction.section80G.\${index}`;
