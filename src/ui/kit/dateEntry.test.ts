import { expect, test } from 'vitest';
import { readTyped } from '@/services/typedText';
import { dateOf, shownDate, typedDate } from './dateEntry';

/** Types the keys one by one, as a user does. */
const typeAll = (keys: string, before = '') =>
  [...keys].reduce((shown, key) => typedDate(shown, readTyped('date', shown, shown + key, 10)), before);

test.each([
  ['04111993', '04-11-1993'],
  ['4-', '04-'],
  ['5-3-', '05-03-'],
  ['-', '00-'],
  ['12-', '12-'],
  ['1a2', '12-'],
])('typing %s shows %s', (keys, shown) => {
  expect(typeAll(keys)).toBe(shown);
});

test('a deleted dash is not added again', () => {
  expect(typedDate('12-', '12')).toBe('12');
  expect(typedDate('12', '120')).toBe('120');
  expect(typedDate('1993', '01993')).toBe('01993');
});

test.each([
  ['12', '041993'],
  ['12-04', '1993'],
])('the date has its dashes once it is complete: %s', (left, keys) => {
  expect(typeAll(keys, left)).toBe('12-04-1993');
});

test.each([
  ['04-11-1993', '1993-11-04'],
  ['29-02-2020', '2020-02-29'],
  ['29-02-2021', undefined],
  ['31-02-2020', undefined],
  ['32-01-2020', undefined],
  ['00-00-0000', undefined],
])('%s is the date %s', (shown, date) => {
  expect(dateOf(shown)).toBe(date);
});

test.each([
  ['2020-11-04', '04-11-2020'],
  ['2020-13-01', ''],
  ['20-01-01', ''],
  ['2020/01/01', ''],
])('the date %s is shown as "%s"', (date, shown) => {
  expect(shownDate(date)).toBe(shown);
});
