import { expect, it } from 'vitest';
import { putBack } from './userRecord';

const record = (userPersonalDetails: object, userBankDetails = {}) =>
  ({ userPersonalDetails, userBankDetails }) as never;

it('saves again what a late request has put back, and nothing else', () => {
  const saved = { userPersonalDetails: { pincode: '560034', city: 'Bengaluru', gender: 'Female' } } as never;
  const stood = record({ pincode: '560034', city: 'Bengaluru', gender: 'FEMALE', nomineeName: 'Leela' });
  const lost = [{ userPersonalDetails: { pincode: '411001', city: 'Pune' } }] as never;
  expect(putBack(saved, stood, stood, lost)).toBeNull();
  const late = record({ pincode: '411001', city: 'Pune', gender: 'FEMALE', nomineeName: 'Ishaan' });
  expect(putBack(saved, stood, late, lost)).toEqual({ userPersonalDetails: { pincode: '560034', city: 'Bengaluru' } });
  // Another device has decided anew while this one slept.
  const elsewhere = record({ pincode: '600001', city: 'Chennai', gender: 'MALE', nomineeName: 'Leela' });
  expect(putBack(saved, stood, elsewhere, lost)).toBeNull();
});

it('leaves the bank account alone, which may have been changed in the list', () => {
  const saved = { userBankDetails: { accountNo: '1' } } as never;
  const lost = [{ userBankDetails: { accountNo: '2' } }] as never;
  expect(putBack(saved, record({}, { accountNo: '1' }), record({}, { accountNo: '2' }), lost)).toBeNull();
});
