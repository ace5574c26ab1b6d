import { CombinedGraphQLErrors } from '@apollo/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { type OnceStage, onceSender } from './onceSender';

interface Order {
  id?: string;
  success?: boolean;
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
  ['an answer without success', [{ success: false, message: 'Too little' }], [], { is: 'refused', text: 'Too little' }],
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
  expect(await send()).toBeUndefined();
  expect(await first).toEqual({ is: 'unknown' });
  expect(await press()).toEqual({ is: 'unknown' });
  expect(server.send).toHaveBeenCalledTimes(1);
  expect(await press()).toEqual({ is: 'done', answer: { id: 'b' } });
  expect(server.send).toHaveBeenCalledTimes(2);
});
