import { afterEach, expect, it, vi } from 'vitest';
import { ADDRESS_PROOF_KEYS } from '../addressProofKinds';
import { expires, expiryProblem, isFileSupported, kindOf, proofNumberProblem } from './proofRules';

afterEach(() => vi.useRealTimers());

it.each([
  ['aadhar', '123456789012', true],
  ['aadhar', '1234 5678 9012', false],
  ['aadhar', '123456789012 ', false],
  ['passport', 'p4820917', true],
  ['passport', 'P4820917', true],
  ['passport', ' P4820917', false],
  ['passport', 'PP820917', false],
  ['voter-card', 'ABC 1234', true],
  ['driving-license', 'KA0119', false],
] as const)('%s number "%s" passes: %s', (kind, number, passes) => {
  expect(!proofNumberProblem(kind, number)).toBe(passes);
});

it('a proof that ends today is refused, one that ends tomorrow passes', () => {
  expect(ADDRESS_PROOF_KEYS.filter(expires)).toEqual(['passport', 'driving-license']);
  vi.useFakeTimers({ now: new Date('2026-06-10T15:00') });
  expect(expiryProblem('2026-06-10')).toBe('Expiry date must be in the future.');
  expect(expiryProblem('2026-06-11')).toBe(false);
  expect(expiryProblem('')).toBe(true);
});

it('photos are accepted by their type, and records without a kind mean the first one', () => {
  expect(['image/png', 'image/jpeg', 'image/heic', undefined].map(isFileSupported)).toEqual([true, true, false, false]);
  expect([kindOf('D. License'), kindOf(''), kindOf(null)]).toEqual(['driving-license', 'aadhar', 'aadhar']);
});
