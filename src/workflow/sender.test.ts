import { expect, it, vi } from 'vitest';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { senderTo } from './sender';

const server = vi.hoisted(() => ({ answer: {} as object }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => Response.json(server.answer) }));
vi.mock('@/platform/upload', () => ({}));

it.each([
  ['UNAUTHENTICATED', ['s1']],
  ['BAD_USER_INPUT', []],
])('a refusal by the code %s tells that these sessions have ended: %j', async (code, expected) => {
  const ended: string[] = [];
  const stop = SessionEndedEvent.onChanged((sid) => ended.push(sid));
  server.answer = { data: null, errors: [{ message: 'No.', extensions: { code } }] };
  await expect(senderTo('http://filing', { sid: 's1' })({ query: '{ user }', variables: {} })).rejects.toThrow('No.');
  expect(ended).toEqual(expected);
  stop();
});
