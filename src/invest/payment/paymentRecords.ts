import { PaymentMethods } from '@/names/enums';
import { LATEST_PAYMENT_INFO, SHOW_PAYMENT_GUIDELINE, UPI_IDS } from '@/names/storageKeys';
import { EncryptedStorageUtils, retrieveData, storeData } from '@/services/storage';
import type { LatestPayment, PaymentParams } from './types';

// What the device remembers so that the next payment is quicker. None of it may stand in the way of one: a write that
// fails and a text that can't be read count as nothing remembered.

async function read<T>(key: string): Promise<T | null> {
  try {
    return JSON.parse((await EncryptedStorageUtils.retrieveData(key)) ?? 'null') as T | null;
  } catch (error) {
    console.warn(`"${key}" cannot be read`, error);
    return null;
  }
}

const write = (key: string, value: unknown) =>
  void EncryptedStorageUtils.storeData(key, JSON.stringify(value)).catch(console.warn);

function recordOf(payment: PaymentParams): LatestPayment {
  const { method, confirmationParams } = payment;
  const methodParams: LatestPayment['methodParams'] = { bankDetailId: confirmationParams.bankId };
  if (method === PaymentMethods.UPI_APP) {
    methodParams.upiAppId = confirmationParams.appId;
    methodParams.upiAppName = confirmationParams.appName;
  }
  if (method === PaymentMethods.UPI_COLLECT && confirmationParams.saveUpiId) {
    methodParams.upiId = confirmationParams.upiId;
  }
  return { method, methodParams };
}

export function savePaymentData(payment: PaymentParams | undefined): void {
  if (payment) write(LATEST_PAYMENT_INFO, recordOf(payment));
}

export async function retrievePaymentData(): Promise<LatestPayment | null> {
  const stored = await read<LatestPayment>(LATEST_PAYMENT_INFO);
  return stored?.methodParams && Object.hasOwn(PaymentMethods, stored.method) ? stored : null;
}

export const saveUpiSuggestions = (upiIds: string[]): void => write(UPI_IDS, upiIds);

export function saveUpiId(upiId: string, known: string[] = []): void {
  if (!known.includes(upiId)) saveUpiSuggestions([...known, upiId]);
}

export async function getUpiIds(): Promise<string[] | null> {
  const stored = await read<string[]>(UPI_IDS);
  return Array.isArray(stored) ? stored : null;
}

/** Whether to remind the user to pay from the verified account: until told not to. */
export async function retrieveGuidelineSheetData(): Promise<boolean> {
  const stored = await retrieveData(SHOW_PAYMENT_GUIDELINE).catch(() => null);
  return !stored || stored === 'true';
}

export const updateGuidlelineSheetData = (isShown: boolean): void =>
  void storeData(SHOW_PAYMENT_GUIDELINE, String(isShown)).catch(console.warn);
