import { expect, it, vi } from 'vitest';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { senderTo } from './sender';
import { Unreachable } from './transport';

const answer = vi.hoisted(() => ({ status: 200, body: '' }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => new Response(answer.body, { status: answer.status }) }));
vi.mock('@/platform/upload', () => ({}));

const ask = () =>
  senderTo('https://filing.example', { sid: 's1' })({ query: '{ a }', variables: {} }).catch((error) => error);

it('tells an answer that was cut off from a refusal', async () => {
  answer.body = '{"data": {"user": {"na';
  expect(await ask()).toBeInstanceOf(Unreachable);
  Object.assign(answer, { status: 500, body: '<h1>Error</h1>' });
  expect(await ask()).not.toBeInstanceOf(Unreachable);
});

it.each([
  ['BAD_USER_INPUT', []],
  ['UNAUTHENTICATED', ['s1']],
])('a refusal by the code %s tells that these sessions have ended: %j', async (code, expected) => {
  const ended: string[] = [];
  const answered = vi.fn();
  const stop = SessionEndedEvent.onChanged((sid) => ended.push(sid));
  const body = JSON.stringify({ data: null, errors: [{ message: 'No.', extensions: { code } }] });
  Object.assign(answer, { status: 200, body });
  ask().then(answered);
  await vi.waitFor(() => expect([ended, answered.mock.calls.length]).toEqual([expected, 1 - expected.length]));
  stop();
});
