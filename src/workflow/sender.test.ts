import { expect, it, vi } from 'vitest';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { senderTo } from './sender';
import { Unreachable } from './transport';

const server = vi.hoisted(() => ({ answer: (): Response => new Response() }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => server.answer() }));
vi.mock('@/platform/upload', () => ({}));

/** Sends a request. Each test needs another session, since requests of an ended session never settle. */
const ask = (sid: string, body: string, status = 200) => {
  server.answer = () => new Response(body, { status });
  return senderTo('https://filing.example', { sid })({ query: '{ a }', variables: {} }).catch((error) => error);
};

it('distinguishes a broken connection from an error response', async () => {
  expect(await ask('s1', '{"data": {"user": {"na')).toBeInstanceOf(Unreachable);
  expect(await ask('s1', '<h1>Error</h1>', 500)).not.toBeInstanceOf(Unreachable);
});

it('takes an error beside data for a failure', async () => {
  expect(await ask('s1', '{"data": {"a": 1}, "errors": [{"message": "Not stored."}]}')).toEqual(
    new Error('Not stored.'),
  );
});

const refusalOf = (code: string) => JSON.stringify({ data: null, errors: [{ message: 'No.', extensions: { code } }] });

it.each([
  [200, refusalOf('BAD_USER_INPUT'), 's2', []],
  [200, refusalOf('UNAUTHENTICATED'), 's3', ['s3']],
  [401, '<h1>Unauthorized</h1>', 's4', ['s4']],
])('the status %i with %s in session %s ends these sessions: %j', async (status, body, sid, expected) => {
  const ended: string[] = [];
  const answered = vi.fn();
  const stop = SessionEndedEvent.onChanged((each) => ended.push(each));
  ask(sid, body, status).then(answered);
  await vi.waitFor(() => expect([ended, answered.mock.calls.length]).toEqual([expected, 1 - expected.length]));
  stop();
});
