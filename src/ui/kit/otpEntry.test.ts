import { expect, test } from 'vitest';
import { typedCode } from './otpEntry';

test.each([
  ['a key behind the code', '12', '123', '123'],
  ['a key after a tap on the first box', '12', '312', '123'],
  ['the same sign once more', '11', '111', '111'],
  ['a sign erased after a tap on the second box', '1234', '234', '123'],
  ['a whole code', '12', '654321', '654321'],
  ['a code over another one', '123456', '654321', '654321'],
  ['nothing left', '123', '', ''],
])('%s', (_, code, typed, next) => {
  expect(typedCode(code, typed)).toBe(next);
});
