import { expect, it } from 'vitest';
import { FormUpdates, type Rules, validate } from './useForm';

type Field = 'name' | 'account' | 'again';
const rules: Rules<Field> = {
  name: (name) => !name && 'Enter a valid name',
  account: (account) => !account,
  again: (again, { account }) => again !== account && 'The numbers do not match',
};
const start = FormUpdates.start<Field>({ name: '', account: '', again: '' });

it('applies the rule of each field to its trimmed text', () => {
  const typed = FormUpdates.set(start, { name: ' Asha ', account: '501 ', again: '50' });
  expect(validate(typed, rules)).toMatchObject({ isValid: false });
  expect(validate(typed, rules).messageOf('again')).toBe('The numbers do not match');
  expect(validate(FormUpdates.set(typed, { again: ' 501' }), rules).isValid).toBe(true);
});

it('prefills only the fields that the user has not changed', () => {
  const touched = FormUpdates.leave(FormUpdates.set(start, { account: '777' }), 'name');
  const filled = FormUpdates.fill(touched, { name: 'Asha Menon', account: '501', again: null });
  expect(filled.typed).toEqual({ name: 'Asha Menon', account: '777', again: '' });
  expect(FormUpdates.fill(filled, { name: 'Asha K Menon' }).typed.name).toBe('Asha K Menon');
  expect(FormUpdates.fill(FormUpdates.set(filled, { name: '' }), { name: 'Asha' }).typed.name).toBe('');
});

it('replaces typed values by newer saved ones, and linked fields together', () => {
  const typed = FormUpdates.set(start, { name: 'Asha', account: '777', again: '777' });
  const before = { name: 'Asha Menon', account: '501', again: '9' };
  const known = { ...before, account: '502' };
  expect(FormUpdates.renew(typed, known, before).typed).toEqual({ name: 'Asha', account: '502', again: '777' });
  const linked = FormUpdates.renew(typed, known, before, ['account', 'again']);
  expect(linked.typed).toEqual({ name: 'Asha', account: '502', again: '9' });
});

it('shows a message of the server until its field changes, and is not submitted again unchanged', () => {
  const typed = FormUpdates.set(start, { name: 'Asha', account: '501', again: '501' });
  const refused = FormUpdates.refuse(typed, { account: ['No such account', 'Try another'], name: [] });
  expect(validate(refused, rules).messageOf('account')).toBe('No such account');
  expect(validate(refused, rules).isValid).toBe(false);

  // The mistake may lie in another field than the one that the server names.
  const renamed = FormUpdates.set(refused, { name: 'Asha Menon' });
  expect(validate(renamed, rules)).toMatchObject({ isValid: true });
  expect(validate(renamed, rules).messageOf('account')).toBe('No such account');
  expect(validate(FormUpdates.set(renamed, { account: '502' }), rules).messageOf('account')).toBeUndefined();
});
