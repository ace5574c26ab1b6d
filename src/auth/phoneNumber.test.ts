import { expect, it } from 'vitest';
import { mobileDigits } from './phoneNumber';

it.each([
  ['+91 98200 11001', '9820011001'],
  ['919820011001', '9820011001'],
  ['09820011001', '9820011001'],
  ['0982001100', '0982001100'],
  ['98200110019', '9820011001'],
  ['98-2a', '982'],
])('reads %s as %s', (typed, digits) => {
  expect(mobileDigits(typed)).toBe(digits);
});
