import { expect, it } from 'vitest';
import { type AddressProofKind, addressProblem, nameProblem, numberProblem } from './documentRules';
import { finishedStroke, pointsToSvg } from './signature';

it.each<[AddressProofKind, string, boolean]>([
  ['Aadhar', '234567890123', true],
  ['Aadhar', '23456789012', false],
  ['Passport', 'A1234567', true],
  ['Passport', 'AB123456', false],
  ['Voter ID', 'ABCD1234', true],
  ['D. License', 'ABC1234', false],
])('%s number "%s"', (kind, number, isValid) => {
  expect(numberProblem(kind, number)).toBe(isValid ? false : `Invalid ${kind} number. Please verify.`);
});

it('judges names and addresses', () => {
  expect(nameProblem('La')).toBe('Name should be more than 2 characters long');
  expect(nameProblem('Lata 2')).toBe('Name should not contain special characters/numeric digits');
  expect(nameProblem('L'.repeat(81))).toBe('Name cannot have more than 80 characters');
  expect(nameProblem('L'.repeat(80))).toBeFalsy();
  expect(addressProblem('Pune')).toBe('Invalid address');
  expect(addressProblem('P'.repeat(101))).toBe('Address can have maximum of 100 characters');
});

it('draws a stroke, and a dot for a tap', () => {
  const tap = { x: 10, y: 20, time: 5 };
  expect(pointsToSvg([])).toBe('');
  expect(pointsToSvg([tap, { x: 15, y: 25, time: 6 }])).toBe('M 10,20 L 10,20 L 15,25');
  expect(finishedStroke([tap])).toEqual([tap, { x: 11, y: 21, time: 5 }]);
});
