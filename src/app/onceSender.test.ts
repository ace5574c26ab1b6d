import { CombinedGraphQLErrors } from '@apollo/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { endSession } from '@/services/sessionSpan';
import { type OnceStage, onceSender } from './onceSender';

interface Order {
  id?: string;
  message?: string;
}

/** Stands for a request or a question that fails on the way. */
const LOST = new TypeError('Network request failed');
const refusal = new CombinedGraphQLErrors({ errors: [{ message: 'The market is closed' }] } as never);

type Answer = Order | null | Error;

/** Gives the listed answers in turn. */
const answering = (answers: Answer[]) =>
  vi.fn(async () => {
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer;
  });

function shop(sent: Answer[], found: Answer[] = []) {
  const stages: OnceStage[] = [];
  const server = { send: answering(sent), look: answering(found) };
  const send = onceSender<Order, []>(server, (stage) => stages.push(stage));
  const press = async () => {
    const outcome = send();
    await vi.runAllTimersAsync();
    return outcome;
  };
  return { server, stages, press, send };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const done = { is: 'done', answer: { id: 'a' } };

it.each<[string, Answer[], Answer[], object]>([
  ['an answer', [{ id: 'a' }], [], done],
  ['no answer', [null], [], { is: 'refused' }],
  ['an error of the server', [refusal], [], { is: 'refused', text: 'The market is closed' }],
  ['a lost answer to an order that stands', [LOST], [{ id: 'a' }], done],
  ['a lost answer to an order that comes to stand', [LOST], [null, { id: 'a' }], done],
  ['a lost request', [LOST], [null, null], { is: 'refused' }],
  ['a lost answer and nobody to ask', [LOST], [LOST, LOST], { is: 'unknown' }],
  ['a lost answer, and nobody to ask in the end', [LOST], [null, LOST], { is: 'unknown' }],
])('%s tells what stands', async (_case, sent, found, outcome) => {
  const waits = sent[0] === LOST ? ['sending', 'checking', 'idle'] : ['sending', 'idle'];
  const { press, stages } = shop(sent, found);
  expect(await press()).toEqual(outcome);
  expect(stages).toEqual(waits);
});

it('sends nothing on a second press, nor again before it is sure that the first request came to nothing', async () => {
  const { press, send, server } = shop([LOST, { id: 'b' }], [LOST, LOST, LOST, null]);
  const first = press();
  expect(await send()).toEqual({ is: 'dropped' });
  expect(await first).toEqual({ is: 'unknown' });
  expect(await press()).toEqual({ is: 'unknown' });
  expect(server.send).toHaveBeenCalledTimes(1);
  expect(await press()).toEqual({ is: 'done', answer: { id: 'b' } });
  expect(server.send).toHaveBeenCalledTimes(2);
});

it('tells who asks for something else of an earlier request that stands after all, unless it is about another row', async () => {
  const rows: Record<string, boolean> = { a: true, b: true };
  const server = {
    send: vi.fn(async (id: string) => {
      rows[id] = false;
      if (id === 'a') throw LOST;
      return { id };
    }),
    look: vi.fn(async (id: string) => {
      if (server.look.mock.calls.length < 3) throw LOST;
      return rows[id] ? null : { id };
    }),
  };
  const press = async (send: (id: string) => Promise<object>, id: string) => {
    const outcome = send(id);
    await vi.runAllTimersAsync();
    return outcome;
  };
  for (const [subject, outcome] of [
    [undefined, { is: 'done', answer: { id: 'a' }, isEarlier: true }],
    [(id: string) => id, { is: 'done', answer: { id: 'b' } }],
  ] as const) {
    server.look.mockClear();
    const send = onceSender<Order, [string]>({ ...server, subject }, () => undefined);
    expect(await press(send, 'a')).toEqual({ is: 'unknown' });
    expect(await press(send, 'b')).toEqual(outcome);
  }
});

it('takes no press for a list that does not show yet what is done', async () => {
  const refresh = () => new Promise((resolve) => setTimeout(resolve, 500));
  const stages: unknown[] = [];
  const server = { send: answering([{ id: 'a' }, { id: 'b' }]), look: answering([]), refresh };
  const send = onceSender<Order, []>(server, (stage) => stages.push(stage));
  expect(await send()).toEqual(done);
  expect(await send()).toEqual({ is: 'dropped' });
  await vi.runAllTimersAsync();
  expect(await send()).toEqual({ is: 'done', answer: { id: 'b' } });
  await vi.runAllTimersAsync();
  expect(stages.join(' ')).toBe('sending refreshing idle sending refreshing idle');
});

it('says nothing and asks nothing once the session has ended', async () => {
  const { send, server } = shop([LOST], [LOST, null]);
  const heard = vi.fn();
  send().then(heard, heard);
  await vi.advanceTimersByTimeAsync(10);
  endSession();
  await vi.runAllTimersAsync();
  expect([heard.mock.calls.length, server.look.mock.calls.length]).toEqual([0, 1]);
});
