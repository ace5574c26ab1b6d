import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { birthDateProblem, nameProblem, panProblem } from './personalRules';

beforeEach(() => vi.useFakeTimers({ now: new Date('2026-06-10T10:00') }));
afterEach(() => vi.useRealTimers());

it.each([
  ['AXNPV4821K', undefined],
  ['axnpv4821k', undefined],
  ['AXNCV4821K', expect.stringContaining("This seems a Company's PAN")],
  ['AXNXV4821K', 'Please enter a valid PAN'],
  // Refused without a message: the fourth letter is right, the rest is not.
  ['12AP456789', true],
  ['AXNPV4821', 'Please enter a valid PAN'],
  ['', 'Please enter a valid PAN'],
])('the PAN "%s"', (pan, problem) => {
  expect(panProblem(pan)).toEqual(problem);
});

it.each([
  ['2026-06-17', 'Date cannot be in future'],
  ['2016-06-10', 'Investor’s age should be more than 18 years'],
  ['2008-06-11', 'Investor’s age should be more than 18 years'],
  ['2008-06-10', false],
  ['1927-06-10', false],
  ['1926-06-10', 'Investor’s age should be less than 100 years'],
  ['', 'Should be in dd-mm-yyyy format'],
])('a user born on "%s"', (date, problem) => {
  expect(birthDateProblem(date)).toBe(problem);
});

it('names are words with one blank between them', () => {
  const wrong = 'Name should not contain special characters/numeric digits';
  expect(['Tarini Vaidya', 'Tarini  Vaidya', 'Tarini V.', 'José', ''].map(nameProblem)).toEqual([
    ...[false, wrong, wrong, wrong],
    'Enter a Valid Name',
  ]);
});
