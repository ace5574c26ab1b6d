import { expect, it, vi } from 'vitest';
import { senderTo } from './sender';
import { Unreachable } from './transport';

const answer = vi.hoisted(() => ({ status: 200, body: '' }));
vi.mock('@/platform/http', () => ({ httpFetch: async () => new Response(answer.body, { status: answer.status }) }));
vi.mock('@/platform/upload', () => ({}));

it('tells an answer that was cut off from a refusal', async () => {
  const ask = () => senderTo('https://filing.example', {})({ query: '{ a }', variables: {} }).catch((error) => error);
  answer.body = '{"data": {"user": {"na';
  expect(await ask()).toBeInstanceOf(Unreachable);
  Object.assign(answer, { status: 500, body: '<h1>Error</h1>' });
  expect(await ask()).not.toBeInstanceOf(Unreachable);
});
