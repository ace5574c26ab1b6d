import type { Problem } from '@/app/forms/useForm';

export const BANK_FORM_TEXTS = {
  mismatch: 'Bank account numbers do not match, kindly check',
  ifsc: 'Invalid IFSC code, kindly check',
};

export const missingAccount = (accountNo: string): Problem => (accountNo ? undefined : 'Enter a valid account number');
