import { beforeEach, expect, it, vi } from 'vitest';
import { OutcomeUnknown } from './client';
import { changeOnce } from './lostAnswers';
import type { EriResult } from './types';

const state = vi.hoisted(() => ({ hasEverified: false, isReachable: true }));
vi.mock('@/platform/network', () => ({}));
vi.mock('@/platform/store', () => ({ store: {} }));
vi.mock('./filingInfo', () => ({
  readFilingInfo: async () => {
    if (!state.isReachable) throw new Error('No connection');
    return { hasEverified: state.hasEverified };
  },
}));

const done: EriResult = { status: true, errors: [] };
const wrong: EriResult = { status: false, errors: [{ type: 'WRONG', message: 'Wrong code' }] };
const send = vi.fn<(code: string) => Promise<EriResult>>();

const verify = (code: string) => {
  const answer = changeOnce(
    { sid: 's', ay: 2023, entity: 0 },
    {
      name: 'e-verification',
      send: () => send(code),
      found: ({ hasEverified }) => (hasEverified ? {} : undefined),
    },
  );
  return answer.catch((error: Error) => error);
};

beforeEach(() => {
  // `performance` stays real, since its time has to pass between a press and the outcome of an earlier one.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  send.mockReset();
  Object.assign(state, { hasEverified: false, isReachable: true });
});

it('goes out once when it is pressed on two pages', async () => {
  let answer = (_: EriResult) => {};
  send.mockReturnValue(new Promise((given) => (answer = given)));
  const both = Promise.all([verify('111111'), verify('111111')]);
  await vi.advanceTimersByTimeAsync(0);
  answer(done);
  expect(await both).toEqual([done, done]);
  expect(send).toHaveBeenCalledTimes(1);
});

it('sends the right code after a wrong one', async () => {
  send.mockImplementation(async (code) => (code === '222222' ? done : wrong));
  expect(await verify('111111')).toEqual(wrong);
  expect(await verify('222222')).toEqual(done);
});

it('succeeds although it is refused, if another device has made the change meanwhile', async () => {
  send.mockResolvedValue(wrong);
  state.hasEverified = true;
  expect(await verify('111111')).toEqual(done);
});

it.each([
  ['the gateway has given up', () => Promise.reject(new Error('Gateway Timeout : [504]'))],
  ['an unreadable answer', async () => ({ status: false, errors: [{ type: 'UNKNOWN_RESPONSE' }] })],
])('finds what is done long after %s', async (_, answerTo) => {
  send.mockImplementation(answerTo);
  setTimeout(() => Object.assign(state, { hasEverified: true }), 20_000);
  const answer = verify('111111');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toEqual(done);
  expect(send).toHaveBeenCalledTimes(1);
});

it('checks the return before it sends again after an unknown outcome', async () => {
  send.mockRejectedValue(new Error('Network request failed'));
  state.isReachable = false;
  const answer = verify('111111');
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await answer).toBeInstanceOf(OutcomeUnknown);
  Object.assign(state, { hasEverified: true, isReachable: true });
  expect(await verify('111111')).toEqual(done);
  expect(send).toHaveBeenCalledTimes(1);
});
