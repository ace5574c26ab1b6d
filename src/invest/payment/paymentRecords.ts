import { PaymentMethods } from '@/names/enums';
import { LATEST_PAYMENT_INFO, SHOW_PAYMENT_GUIDELINE, UPI_IDS } from '@/names/storageKeys';
import { parseStored } from '@/platform/store/parseStored';
import { EncryptedStorageUtils, retrieveData, storeData } from '@/services/storage';
import { storedValue } from '@/services/storedValue';
import type { LatestPayment, PaymentParams } from './types';

// What the device remembers to make the next payment quicker. It must never block a payment: an error while reading or
// writing counts as nothing remembered.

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

const savedUpiIds = storedValue(UPI_IDS);

const idsIn = (text: string | null) => parseStored<string[]>(text, []);

/** Works on the stored ids, since another payment page may have changed them. */
const changeUpiIds = (next: (saved: string[]) => string[]) =>
  void savedUpiIds.change((text) => JSON.stringify(next(idsIn(text)))).catch(console.warn);

export const saveUpiId = (upiId: string): void =>
  changeUpiIds((saved) => (saved.includes(upiId) ? saved : [...saved, upiId]));
export const forgetUpiId = (upiId: string): void => changeUpiIds((saved) => saved.filter((id) => id !== upiId));
export const getUpiIds = (): Promise<string[]> => savedUpiIds.read().then(idsIn, () => []);

/** Whether to remind the user to pay from the verified account. True until they turn it off. */
export async function retrieveGuidelineSheetData(): Promise<boolean> {
  const stored = await retrieveData(SHOW_PAYMENT_GUIDELINE).catch(() => null);
  return !stored || stored === 'true';
}

export const updateGuidlelineSheetData = (isShown: boolean): void =>
  void storeData(SHOW_PAYMENT_GUIDELINE, String(isShown)).catch(console.warn);
