import { expect, it } from 'vitest';
import { withoutPrivateData } from './privateData';

it.each([
  ['my PAN is abcde1234f.', 'my PAN is ***.'],
  ['1234 5678 9012', '***'],
  ['account 123456789012345', 'account ***'],
  ['https://a.in/reset?token=x1&lang=en&userPan=y', 'https://a.in/reset?token=***&lang=en&userPan=***'],
  ['https://a.in/forgotPassword?data=eyJ1c2', 'https://a.in/forgotPassword?***'],
  ['{"user":{"pan":"x","city":"Pune"}}', '{"user":{"city":"Pune"}}'],
  ['[not a list of ABCDE1234F', '[not a list of ***'],
])('strikes out of %j what is private', (text, left) => {
  expect(withoutPrivateData(text)).toBe(left);
});

it.each([
  '9876543210',
  '550e8400-e29b-41d4-a716-446655440000',
  'INF179K01BB8',
  '2500000000000.50',
  'Company expansion, 2024-25',
])('leaves %j alone', (text) => {
  expect(withoutPrivateData(text)).toBe(text);
});

it('drops members by the words of their names, whatever their case, and keeps a mere yes or no', () => {
  const record = {
    newPassword: 'x',
    PAN_NUMBER: 'x',
    bankAccountNumber: 9,
    bankDetails: { nameOfBank: 'HDFC Bank' },
    analyticsBankDetails: { nameOfBank: 'HDFC Bank', accountNo: 9 },
    nominee: [{ dateOfBirth: 'x', name: 'Asha' }],
    otpEntered: true,
    company: 'Tallix',
    pinCode: '411001',
    onSaved: () => undefined,
  };
  expect(withoutPrivateData(record)).toEqual({
    analyticsBankDetails: { nameOfBank: 'HDFC Bank' },
    nominee: [{ name: 'Asha' }],
    otpEntered: true,
    company: 'Tallix',
    pinCode: '411001',
  });
});

it('handles a record that contains itself', () => {
  const record: Record<string, unknown> = { name: 'a' };
  record.self = record;
  expect(withoutPrivateData(record)).toEqual({ name: 'a' });
});
