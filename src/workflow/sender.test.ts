import { expect, it, vi } from 'vitest';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { senderTo } from './sender';
import { Unreachable } from './transport';

const server = vi.hoisted(() => ({ answer: (): Response => new Response() }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => server.answer() }));
vi.mock('@/platform/upload', () => ({}));

/** In a session of its own: one that has ended is never answered again. */
const ask = (sid: string, body: string, status = 200) => {
  server.answer = () => new Response(body, { status });
  return senderTo('https://filing.example', { sid })({ query: '{ a }', variables: {} }).catch((error) => error);
};

it('tells an answer that was cut off from a refusal', async () => {
  expect(await ask('s1', '{"data": {"user": {"na')).toBeInstanceOf(Unreachable);
  expect(await ask('s1', '<h1>Error</h1>', 500)).not.toBeInstanceOf(Unreachable);
});

it.each([
  ['BAD_USER_INPUT', 's2', []],
  ['UNAUTHENTICATED', 's3', ['s3']],
])('a refusal by the code %s of session %s tells that these sessions have ended: %j', async (code, sid, expected) => {
  const ended: string[] = [];
  const answered = vi.fn();
  const stop = SessionEndedEvent.onChanged((each) => ended.push(each));
  ask(sid, JSON.stringify({ data: null, errors: [{ message: 'No.', extensions: { code } }] })).then(answered);
  await vi.waitFor(() => expect([ended, answered.mock.calls.length]).toEqual([expected, 1 - expected.length]));
  stop();
});
