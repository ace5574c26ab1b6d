import { expect, it } from 'vitest';
import { savedPart } from './savedPart';

it('names the saved account or nominee, and nothing for details that a user has only once', () => {
  const bank = { userBankDetails: { nameOfBank: 'HDFC Bank' }, userPersonalDetails: { fullName: 'Asha Menon' } };
  expect(savedPart(bank)).toBe('HDFC Bank');
  expect(savedPart({ userPersonalDetails: { nominee2Name: 'Ravi Menon', nominee2City: 'Pune' } })).toBe('Ravi Menon');
  expect(savedPart({ userPersonalDetails: { nomineePercentageShare: '40', pincode: '411001' } })).toBeUndefined();
});
