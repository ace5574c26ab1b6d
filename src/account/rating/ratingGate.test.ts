import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { countClose, ratingGate } from './ratingGate';

const NOW = Date.UTC(2026, 5, 1);
const ago = (seconds: number) => String(NOW - seconds * 1000);
const config = { pauseSeconds: 60, deepSleepSeconds: 600 };

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

test.each([
  ['nothing is configured', undefined, {}, 'refused'],
  ['it is switched off', { ...config, isRatingSheetEnabled: false }, {}, 'refused'],
  ['it is the first time', config, {}, 'open'],
  ['the pause ends this very second', config, { pausedAt: ago(60) }, 'refused'],
  ['the pause is over', config, { pausedAt: ago(61) }, 'open'],
  [
    'a rating was given lately, although the short pause is over',
    config,
    { sleepsSince: ago(600), pausedAt: ago(999) },
    'refused',
  ],
  ['the long pause is over', config, { sleepsSince: ago(601), pausedAt: ago(1) }, 'awake'],
  ['no limit is configured', {}, { pausedAt: ago(99_999) }, 'refused'],
])('when %s', (_when, settings, memory, expected) => {
  expect(ratingGate(settings, memory)).toBe(expected);
});

test('the fifth close in a row is a refusal', () => {
  expect(countClose(null)).toEqual({ closes: 1, isRefusal: false });
  expect(countClose('3')).toEqual({ closes: 4, isRefusal: false });
  expect(countClose('4')).toEqual({ closes: 5, isRefusal: true });
});
