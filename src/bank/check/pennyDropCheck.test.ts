import { CombinedGraphQLErrors } from '@apollo/client';
import { expect, it } from 'vitest';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { checkAccount, checkTiming } from './pennyDropCheck';

const DEFAULTS = { maxDuration: 30, interval: 5, errorThreshold: 1 };

/** Gives the responses one after the other, then repeats the last one. An error is thrown. */
async function check(answers: unknown[], { timing = DEFAULTS, start = { success: true } as unknown } = {}) {
  const askedAt: number[] = [];
  let seconds = 0;
  const answer = (given: unknown) => {
    if (given instanceof Error) throw given;
    return given;
  };
  const { status, reason } = await checkAccount(
    {
      start: async () => answer(start) as { success: boolean },
      async status() {
        const given = answers[Math.min(askedAt.length, answers.length - 1)];
        askedAt.push(seconds);
        return answer(given) as string;
      },
    },
    timing,
    async (milliseconds) => {
      seconds += milliseconds / 1000;
    },
  );
  return reason ? [status, askedAt, reason] : [status, askedAt];
}

it('asks until the bank has answered or the time is up', async () => {
  expect(await check(['ACTIVE'])).toEqual(['ACTIVE', [2]]);
  expect(await check([null, '', 'SOMETHING_NEW'])).toEqual(['SOMETHING_NEW', [2, 7, 12]]);
  expect(await check([null])).toEqual(['CLIENT_TIMEOUT', [2, 7, 12, 17, 22, 27, 32, 37]]);
  const short = { timing: { maxDuration: 10, interval: 5, errorThreshold: 2 } };
  expect(await check([null], short)).toEqual(['CLIENT_TIMEOUT', [2, 7, 12, 17]]);
});

it('asks again after a technical error as often as it may', async () => {
  expect(await check(['TECHNICAL_ERROR', 'ACTIVE'])).toEqual(['ACTIVE', [2, 7]]);
  expect(await check(['TECHNICAL_ERROR'])).toEqual(['TECHNICAL_ERROR', [2, 7]]);
  expect(await check(['TECHNICAL_ERROR'], { timing: { ...DEFAULTS, errorThreshold: 0 } })).toEqual([
    'TECHNICAL_ERROR',
    [2],
  ]);
  // The time is up although another retry would be allowed.
  expect(await check(['TECHNICAL_ERROR'], { timing: { maxDuration: 5, interval: 5, errorThreshold: 9 } })).toEqual([
    'CLIENT_TIMEOUT',
    [2, 7, 12],
  ]);
});

it('tells a refused start from one whose answer got lost', async () => {
  expect(await check(['ACTIVE'], { start: { success: null } })).toEqual(['TECHNICAL_ERROR', []]);
  const refusal = { message: '', extensions: { answer: { success: false } } };
  expect(await check(['ACTIVE'], { start: new CombinedGraphQLErrors({ errors: [refusal] }) })).toEqual([
    'TECHNICAL_ERROR',
    [],
  ]);
  expect(
    await check(['ACTIVE'], { start: new CombinedGraphQLErrors({ errors: [{ message: 'This bank is closed.' }] }) }),
  ).toEqual(['CLIENT_ERROR', [], 'This bank is closed.']);
  expect(await check(['ACTIVE'], { start: new Error(NO_INTERNET_ERROR_HANDLED) })).toEqual(['CLIENT_ERROR', []]);
  expect(await check(['ACTIVE'], { start: new Error('connection reset') })).toEqual(['ACTIVE', [2]]);
  expect(await check([new Error('connection reset')])).toEqual(['CLIENT_ERROR', [2]]);
});

it('takes each part of the configured timing that makes sense', () => {
  expect(checkTiming(undefined)).toEqual(DEFAULTS);
  expect(checkTiming({ maxDuration: 60, interval: 0, errorThreshold: 0 })).toEqual({
    maxDuration: 60,
    interval: 5,
    errorThreshold: 0,
  });
  expect(checkTiming({ maxDuration: -1, interval: 'soon' })).toEqual(DEFAULTS);
});
