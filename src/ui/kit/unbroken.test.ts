import { expect, test } from 'vitest';
import { unbroken } from './unbroken';

test.each([
  ['Minimum is ₹ 500', 'Minimum is ₹~500'],
  ['+ ₹ 1,55,360 (+ 14.21%)', '+~₹~1,55,360 (+~14.21%)'],
  ['₹ 500 - ₹ 2000', '₹~500 - ₹~2000'],
  ['₹ 18,240 Cr', '₹~18,240~Cr'],
  ['15 Dec 2026, 11:00 am', '15 Dec 2026, 11:00~am'],
  ['I am 5 amps', 'I am 5 amps'],
  ['Dividend History - ₹ 1,234', 'Dividend History - ₹~1,234'],
  ['Sahyadri Fund - NFO', 'Sahyadri Fund - NFO'],
])('%s keeps its signs and figures on one line', (text, tied) => {
  expect(unbroken(text)).toBe(tied.replaceAll('~', '\u00a0'));
});
