import { expect, test } from 'vitest';
import { calculateLumpsumFutureValue, calculateSipFutureValue, roundOffToX } from './futureValue';

test.each([
  // 10 × (1.01^12 − 1) / 0.01 × 1.01 = 128.09
  ['instalments', calculateSipFutureValue(10, 1, 12), 128],
  ['instalments at a loss', calculateSipFutureValue(10, 1, -12), 112],
  ['instalments without a return', calculateSipFutureValue(500, 2, 0), 12_000],
  ['five years at 12%', calculateSipFutureValue(5000, 5, 12), 412_432],
  ['one sum', calculateLumpsumFutureValue(100, 3, 10), 133],
  ['one sum, halves up', calculateLumpsumFutureValue(12.5, 0, 10), 13],
  ['a step below', roundOffToX(249, 500), 0],
  ['half a step', roundOffToX(250, 500), 500],
  ['half a step below zero', roundOffToX(-250, 500), 0],
])('%s', (_, value, expected) => expect(value).toBe(expected));
