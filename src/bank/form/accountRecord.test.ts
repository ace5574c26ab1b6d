import { expect, it } from 'vitest';
import { accountRecord, additionProblem, bankNameOf, isCorrectionOf, savedBranch } from './accountRecord';
import { branchesOf, filterBanks } from './bankFilter';

const BRANCH = { branch: 'FORT', ifsc: 'SBIN0000003', city: 'MUMBAI' };

it('gives the server a code and a name of the bank, wherever the branch came from', () => {
  const names = { bank: 'STATE_BANK_OF_INDIA', nameOfBank: 'STATE BANK OF INDIA' };
  for (const bank of ['STATE_BANK_OF_INDIA', ' STATE BANK OF INDIA ']) {
    expect(accountRecord('123', { ...BRANCH, bank })).toMatchObject({ ...names, branchName: 'FORT', accountNo: '123' });
  }
  // The server may have only one of the two.
  expect(bankNameOf({ bank: names.bank })).toBe('State Bank Of India');
});

it('looks up a saved branch of which something is missing', () => {
  const saved = accountRecord('123', { ...BRANCH, bank: 'HDFC BANK' });
  expect(savedBranch(saved)?.ifsc).toBe('SBIN0000003');
  expect(savedBranch({ ...saved, cityOfBank: '' })).toBeUndefined();
});

it('adds no account twice, and no sixth one', () => {
  const accounts = [1, 2, 3, 4].map((id) => ({ id, accountNo: String(id), ifscCode: 'SBIN0000003' }));
  expect(additionProblem('4', 'SBIN0000003', accounts)).toBe('known');
  expect(additionProblem('4', 'SBIN0000691', accounts)).toBe('known');
  expect(additionProblem('4', 'HDFC0000001', accounts)).toBeNull();
  expect(additionProblem('5', 'HDFC0000001', [...accounts, accounts[0]!])).toBe('tooMany');
});

it.each([
  ['the same', '50100123', 'HDFC0000001', true],
  ['a wrong digit', '50100723', 'HDFC0000001', true],
  ['a missing digit', '5010123', 'HDFC0000001', true],
  ['a digit too many', '501001233', 'HDFC0000001', true],
  ['two digits in each other’s place', '50101023', 'HDFC0000001', true],
  ['another branch', '50100123', 'HDFC0000002', true],
  ['another bank', '50100123', 'SBIN0000003', false],
  ['two wrong digits', '50177123', 'HDFC0000001', false],
  ['another number', '33445566', 'HDFC0000001', false],
])('tells a correction from another account: %s', (_, accountNo, ifscCode, isCorrection) => {
  const before = { accountNo: '50100123', ifscCode: 'HDFC0000001' };
  expect(isCorrectionOf({ accountNo, ifscCode }, before)).toBe(isCorrection);
  expect(isCorrectionOf(before, { accountNo, ifscCode })).toBe(isCorrection);
});

it('finds a bank by its words and only its own branches', () => {
  const codes = ['STATE_BANK_OF_INDIA', 'HDFC_BANK'];
  expect(filterBanks(codes, 'State bank')).toEqual(['STATE_BANK_OF_INDIA']);
  expect(filterBanks(codes, '')).toEqual(codes);
  const hit = (BANK: string) => ({ BANK, BRANCH: '', IFSC: '', ADDRESS: '', DISTRICT: '', STATE: '', CITY: '' });
  expect(branchesOf('HDFC_BANK', [hit('HDFC BANK '), hit('HDFC BANK LTD')])).toHaveLength(1);
});
