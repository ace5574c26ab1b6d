import { baseEntity, baseTaxRecord } from '../nodes';

export const permanentInfo = `${baseEntity}.permanentInfo`;
/** The validation result has another name for it. */
export const permanentErrors = `${baseEntity}.permanent`;
export const address = `${baseEntity}.address`;
/** Whether the company that hands in the returns knows the person. */
export const isClientValid = `${baseEntity}.dastrelClientDetails.isClientValid`;

export const bankAccounts = `${baseEntity}.bankAccountSection`;
export const bankAccount = `${bankAccounts}.bankAccount`;
export const bankAccountErrors = `${bankAccounts}.\${index}`;

export const selfTaxPayments = `${baseTaxRecord}.selfTaxPaymentSection`;
export const selfTaxErrors = `${selfTaxPayments}.\${index}`;
export const otherTds = `${baseTaxRecord}.tdsNonSalarySection`;
export const otherTdsErrors = `${otherTds}.\${index}`;
