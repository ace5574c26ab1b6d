import { expect, it } from 'vitest';
import { comparable, inWords, plainAmount, showDate, typeDate, wholeDate, withRupeeSign } from './format';

it.each([
  ['1200000', '₹ 12,00,000'],
  ['₹ 12,00,000', '₹ 12,00,000'],
  ['123456.789', '₹ 1,23,456.78'],
  ['-500', '- ₹ 500'],
  ['0050', '₹ 50'],
  ['12.', '₹ 12.'],
  ['', ''],
  ['MUMA12345B', 'MUMA12345B'],
])('shows the amount %j as %j', (text, shown) => {
  expect(withRupeeSign(text)).toBe(shown);
});

it('stores an amount without its signs', () => {
  expect(['₹ 12,00,000', '1 000.5', 'none'].map(plainAmount)).toEqual(['1200000', '1000.5', 'none']);
});

it.each([
  ['5000.50', '5000.5', true],
  ['-5000.00', -5000, true],
  ['01/08/2022', '2022-08-01', true],
  ['Asha ', 'Asha', true],
  ['', null, true],
  ['Asha', 'asha', false],
  ['2022-08-01 Bonus', '2022-08-01 Gift', false],
  ['0012', '12', false],
  ['12345678901234567', '12345678901234568', false],
])('compares %j with %j: %j', (one, other, isSame) => {
  expect(comparable(one) === comparable(other)).toBe(isSame);
});

it.each([
  ['01082022', '01/08/2022'],
  ['1/8/2022', '01/08/2022'],
  ['31-07', '31/07/'],
  ['3//', '03/'],
  ['010820229', '01/08/2022'],
])('formats a date while it is typed: %j becomes %j', (keys, date) => {
  expect([...keys].reduce((text, key) => typeDate(text, text + key), '')).toBe(date);
});

it.each([
  ['14/03/23', '14/03/2023'],
  ['04/11/93', '04/11/1993'],
  ['14/03/20', '14/03/20'],
  ['14/03/2', '14/03/2'],
  ['4/03/2022', '04/03/2022'],
  ['1/3/2022', '01/03/2022'],
  ['1403/2022', '14/03/2022'],
  ['1/4/202', '1/4/202'],
  ['/03/2022', '/03/2022'],
  ['2022-03-14', '2022-03-14'],
])('completes a date after typing: %j becomes %j', (typed, kept) => {
  expect(wholeDate(typed)).toBe(kept);
});

it('accepts a pasted date in any common format', () => {
  const pasted = ['2023-03-14', '14/03/2023', '14-3-2023', ' 14 Mar 2023 '];
  expect(pasted.map((text) => typeDate('', text))).toEqual(pasted.map(() => '14/03/2023'));
});

it('lets the user delete parts of a date', () => {
  expect(typeDate('01/08/', '01/08')).toBe('01/08');
  expect(typeDate('01/08/2022', '08/2022')).toBe('08/2022');
  expect(typeDate('01/08/2022', '11062021')).toBe('11/06/2021');
  expect(showDate('2022-08-01T00:00:00')).toBe('01/08/2022');
});

it.each([
  ['a month that was deleted first', ['25/03/2022', '25//2022', '25/1/2022', '25/12/2022']],
  ['a month that was selected and overwritten', ['25/03/2022', '25/1/2022', '25/11/2022']],
  ['the last digit of the day', ['25/03/2022', '2/03/2022', '27/03/2022']],
])('lets the user correct a date digit by digit: %s', (_, [start = '', ...steps]) => {
  expect(steps.map((next, at) => typeDate(steps[at - 1] ?? start, next))).toEqual(steps);
  expect(typeDate('25/12/2022', '25/132/2022')).toBe('25/12/2022');
});

it('turns the names of an enumeration into words', () => {
  expect(['SELF_OCCUPIED', 'CentralGovernment', 'Others'].map(inWords)).toEqual([
    'Self occupied',
    'Central government',
    'Others',
  ]);
});
