import { expect, it } from 'vitest';
import { FormSteps, judge, type Rules } from './useForm';

type Field = 'name' | 'account' | 'again';
const rules: Rules<Field> = {
  name: (name) => !name && 'Enter a valid name',
  account: (account) => !account,
  again: (again, { account }) => again !== account && 'The numbers do not match',
};
const start = FormSteps.start<Field>({ name: '', account: '', again: '' });

it('judges every field by one rule, without the blanks around its text', () => {
  const typed = FormSteps.set(start, { name: ' Asha ', account: '501 ', again: '50' });
  expect(judge(typed, rules)).toMatchObject({ isValid: false });
  expect(judge(typed, rules).messageOf('again')).toBe('The numbers do not match');
  expect(judge(FormSteps.set(typed, { again: ' 501' }), rules).isValid).toBe(true);
});

it('fills in later answers around what the user has typed', () => {
  const touched = FormSteps.leave(FormSteps.set(start, { account: '777' }), 'name');
  const filled = FormSteps.fill(touched, { name: 'Asha Menon', account: '501', again: null });
  expect(filled.typed).toEqual({ name: 'Asha Menon', account: '777', again: '' });
  expect(FormSteps.fill(filled, { name: 'Asha K Menon' }).typed.name).toBe('Asha K Menon');
  expect(FormSteps.fill(FormSteps.set(filled, { name: '' }), { name: 'Asha' }).typed.name).toBe('');
});

it('renews what was saved elsewhere, and with it what belongs to it', () => {
  const typed = FormSteps.set(start, { name: 'Asha', account: '777', again: '777' });
  const before = { name: 'Asha Menon', account: '501', again: '9' };
  const known = { ...before, account: '502' };
  expect(FormSteps.renew(typed, known, before).typed).toEqual({ name: 'Asha', account: '502', again: '777' });
  const asOne = FormSteps.renew(typed, known, before, ['account', 'again']);
  expect(asOne.typed).toEqual({ name: 'Asha', account: '502', again: '9' });
});

it('keeps what the server refuses at its field until that changes, and sends nothing unchanged', () => {
  const typed = FormSteps.set(start, { name: 'Asha', account: '501', again: '501' });
  const refused = FormSteps.refuse(typed, { account: ['No such account', 'Try another'], name: [] });
  expect(judge(refused, rules).messageOf('account')).toBe('No such account');
  expect(judge(refused, rules).isValid).toBe(false);

  // The mistake may lie in another field than the one that the server names.
  const renamed = FormSteps.set(refused, { name: 'Asha Menon' });
  expect(judge(renamed, rules)).toMatchObject({ isValid: true });
  expect(judge(renamed, rules).messageOf('account')).toBe('No such account');
  expect(judge(FormSteps.set(renamed, { account: '502' }), rules).messageOf('account')).toBeUndefined();
});
