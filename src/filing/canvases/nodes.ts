/** Places in the return that several canvases share. */
export const baseTaxRecord = 'user.baseEntity.baseTaxRecord';
export const validationResult = 'user.baseEntity.validation.validationResult';

/** The record that a form edits, and where the validation result speaks of it. */
export const salary = `${baseTaxRecord}.salarySection.salary`;
export const salaryErrors = `${baseTaxRecord}.individualTaxRecord.salarySection.\${index}`;
