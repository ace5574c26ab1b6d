import { baseEntity, baseTaxRecord } from '../nodes';

export const permanentInfo = `${baseEntity}.permanentInfo`;
/** Its key in the validation result. */
export const permanentErrors = `${baseEntity}.permanent`;
export const address = `${baseEntity}.address`;
/** Whether the user is a client of the intermediary. */
export const isClientValid = `${baseEntity}.dastrelClientDetails.isClientValid`;

export const bankAccounts = `${baseEntity}.bankAccountSection`;
export const bankAccount = `${bankAccounts}.bankAccount`;
export const bankAccountErrors = `${bankAccounts}.\${index}`;

export const selfTaxPayments = `${baseTaxRecord}.selfTaxPaymentSection`;
export const selfTaxErrors = `${selfTaxPayments}.\${index}`;
export const otherTds = `${baseTaxRecord}.tdsNonSalarySection`;
export const otherTdsErrors = `${otherTds}.\${index}`;
