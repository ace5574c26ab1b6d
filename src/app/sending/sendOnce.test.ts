import { CombinedGraphQLErrors } from '@apollo/client';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import { toast } from '@/platform/toast';
import { endSession, pause } from '@/services/sessionSpan';
import { inFlight } from '../inFlight/inFlight';
import { askAgain } from './inTurn';
import { waitForLostWrites } from './lostWrites';
import type { OnceRequest } from './onceRequest';
import { type OnceStage, screenSender } from './screenSender';
import { sendOnce } from './sendOnce';

const stored = vi.hoisted(() => ({ tasks: '[]' }));
vi.mock('@/platform/network', () => ({ network: { current: () => 'online' } }));
vi.mock('@/platform/store', () => ({ store: { get: async () => stored.tasks, set: async () => undefined } }));

interface Order {
  id?: string;
  message?: string;
}

/** A request that gets no answer. */
const LOST = new TypeError('Network request failed');
const refusal = new CombinedGraphQLErrors({ errors: [{ message: 'The market is closed' }] } as never);

type Answer = Order | null | Error;

/** Gives these answers one after the other, and then the last one again and again. */
const answering = (answers: Answer[]) =>
  vi.fn(async () => {
    const answer = answers.length > 1 ? answers.shift() : answers[0];
    if (answer instanceof Error) throw answer;
    return answer;
  });

/** A screen that sends the same request with each press. */
function open(request: OnceRequest<Order>) {
  const stages: OnceStage[] = [];
  const refetch = vi.fn();
  const onStage = (stage: OnceStage) => stages.push(stage);
  const send = screenSender<Order, []>(() => request, { onStage, isFocused: () => true, refetch });
  return { send, stages, refetch };
}

function shop(sent: Answer[], found: Answer[] = []) {
  const server = { name: 'order', send: answering(sent), findResult: answering(found) };
  const screen = open(server);
  const press = async () => {
    const outcome = screen.send();
    await vi.runAllTimersAsync();
    return outcome;
  };
  return { ...screen, server, press };
}

/** An order that was sent before the phone ended the app. */
function interrupt(key: string, at = Date.now()) {
  const about = { name: 'Axis, ₹ 500', key, earlier: [] };
  stored.tasks = JSON.stringify([{ id: 'a', run: '', at, kind: 'order', about }]);
}

beforeEach(() => {
  vi.useFakeTimers();
  stored.tasks = '[]';
  endSession();
});
afterEach(() => void vi.useRealTimers());

const done = { is: 'done', answer: { id: 'a' } };

it.each<[string, Answer[], Answer[], object]>([
  ['an answer', [{ id: 'a' }], [], done],
  ['no answer', [null], [], { is: 'refused' }],
  ['an error of the server', [refusal], [], { is: 'refused', text: 'The market is closed' }],
  ['a lost answer to an order that was placed', [LOST], [{ id: 'a' }], done],
  [
    'a server that carries it out after the gateway has given up',
    [LOST],
    [null, null, null, null, null, { id: 'a' }],
    done,
  ],
  ['a lost request', [LOST], [null], { is: 'refused' }],
  ['a lost answer, and a check that fails once', [LOST], [LOST, { id: 'a' }], done],
  ['a lost answer, and a server that can not be asked', [LOST], [LOST], { is: 'unknown' }],
  ['a lost answer, and a server that can not be asked in the end', [LOST], [null, LOST], { is: 'unknown' }],
])('gives the right outcome after %s', async (_case, sent, found, outcome) => {
  const waits = sent[0] === LOST ? ['sending', 'checking', 'idle'] : ['sending', 'idle'];
  const { press, stages } = shop(sent, found);
  expect(await press()).toEqual(outcome);
  expect(stages).toEqual(waits);
});

it.each([
  [
    'that was placed',
    true,
    0,
    { is: 'refused', text: expect.stringMatching(/^What you asked for before \(Axis, ₹ 500\) has been done/) },
  ],
  ['that was not placed', false, 1, done],
  [
    'that may be placed',
    LOST,
    0,
    { is: 'refused', text: expect.stringMatching(/^We do not know yet .* \(Axis, ₹ 500\)/) },
  ],
])('on a press for the same after an interrupted order %s, sends %s', async (_, found, times, outcome) => {
  interrupt('order ');
  const { server } = shop([{ id: 'a' }]);
  const findTask = async () => {
    if (found instanceof Error) throw found;
    return found;
  };
  const press = sendOnce({ ...server, findTask });
  await vi.runAllTimersAsync();
  expect(await press).toEqual(outcome);
  expect(server.send).toHaveBeenCalledTimes(times);
});

it('lets the user order again once they have read that the outcome of an order from hours ago is unknown', async () => {
  interrupt('order ', Date.now() - 7_200_000);
  const { server } = shop([{ id: 'a' }]);
  const press = () => sendOnce({ ...server, findTask: () => Promise.reject(LOST) });
  expect(await press()).toMatchObject({ is: 'refused', text: expect.stringContaining('We do not know yet') });
  expect(await press()).toEqual(done);
  // Otherwise they would read about the first order that nothing was bought, although they have bought the second one.
  expect(await inFlight.interrupted()).toEqual([]);
});

it.each([
  ['the same order', false, 500, {}],
  ['an order for another sum', true, 800, {}],
  ['a change to another sum', false, 800, { isIdempotent: true }],
])('sends %s after a refused one, whose refusal is told: %s', async (_, isTold, sum, kind) => {
  const server = { name: 'order', send: answering([refusal, { id: 'a' }]), findTask: async () => false, ...kind };
  const press = (content: number) => sendOnce<Order>({ ...server, content });
  const told = isTold ? { is: 'refused', text: 'The market is closed' } : { is: 'dropped' };
  expect(await Promise.all([press(500), press(sum)])).toEqual([told, done]);
});

it('sends again on the next press after a lost answer if there is no way to check', async () => {
  const { server } = shop([LOST, { id: 'b' }]);
  const send = () => sendOnce({ ...server, name: 'call', findResult: undefined });
  expect(await send()).toEqual({ is: 'unknown' });
  expect(await send()).toEqual({ is: 'done', answer: { id: 'b' } });
  expect(server.findResult).not.toHaveBeenCalled();
});

it('sends nothing on a second press until it is certain that the first request came to nothing', async () => {
  const { press, send, server } = shop([LOST, { id: 'b' }], [LOST, LOST, LOST, LOST, null]);
  const first = press();
  expect(await send()).toEqual({ is: 'dropped' });
  expect(await first).toEqual({ is: 'unknown' });
  expect(await press()).toEqual({ is: 'unknown' });
  expect(server.send).toHaveBeenCalledTimes(1);
  expect(await press()).toEqual({ is: 'done', answer: { id: 'b' } });
  expect(server.send).toHaveBeenCalledTimes(2);
});

/** A server that answers only when `answer` is called, for several screens and subjects. */
function counter(more: Partial<OnceRequest<Order>> = {}) {
  const waiting: (() => void)[] = [];
  const sent: string[] = [];
  const sell = (folio: string, sum: number, decidedAt?: number) =>
    sendOnce<Order>({
      name: 'sale',
      subject: folio,
      content: sum,
      decidedAt,
      async send() {
        sent.push(`${folio} ${sum}`);
        await new Promise<void>((resolve) => waiting.push(resolve));
        return { id: `${folio} ${sum}` };
      },
      findResult: async () => null,
      ...more,
    });
  const answer = async () => {
    for (const next of waiting.splice(0)) next();
    await vi.runAllTimersAsync();
  };
  return { sell, sent, answer };
}

it('only tells the outcome of the newest press if an earlier one is refused after both have looked for an interrupted sale', async () => {
  interrupt('sale ');
  const server = { name: 'sale', send: answering([refusal, { id: 'a' }]), findTask: async () => false };
  const press = () => sendOnce<Order>(server);
  const first = press();
  await vi.advanceTimersByTimeAsync(15_000);
  const second = press();
  await vi.runAllTimersAsync();
  expect(await Promise.all([first, second])).toEqual([{ is: 'dropped' }, done]);
});

it('sends a sale once, even if the user leaves its screen and presses again on another one', async () => {
  const { sell, sent, answer } = counter();
  const first = sell('folio', 5000);
  const again = sell('folio', 5000);
  const elsewhere = sell('other', 5000);
  await vi.advanceTimersByTimeAsync(1);
  await answer();
  const sale = { is: 'done', answer: { id: 'folio 5000' } };
  expect(await Promise.all([first, again])).toEqual([sale, sale]);
  expect(await elsewhere).toMatchObject({ is: 'done' });
  expect(sent).toEqual(['folio 5000', 'other 5000']);
});

it('sends one of several sales that are pressed while the app looks for an interrupted one', async () => {
  interrupt('sale folio');
  const { sell, sent, answer } = counter({ findTask: async () => false });
  const presses = [];
  for (const sum of [2000, 2000, 3000]) {
    presses.push(sell('folio', sum));
    await vi.advanceTimersByTimeAsync(15_000);
  }
  for (const _ of presses) await answer();
  const sale = { is: 'done', answer: { id: 'folio 2000' } };
  const other = { is: 'refused', text: expect.stringContaining('done after all') };
  expect(await Promise.all(presses)).toEqual([sale, sale, other]);
  expect(sent).toEqual(['folio 2000']);
});

it('sends nothing for a sale that was decided while the same one was running, though its code came later', async () => {
  const { sell, sent, answer } = counter();
  const first = sell('folio', 5000);
  const decidedAt = performance.now();
  await vi.advanceTimersByTimeAsync(1000);
  await answer();
  const done = await first;
  expect(await sell('folio', 5000, decidedAt)).toEqual(done);
  expect(await sell('folio', 700, decidedAt)).toMatchObject({ is: 'refused' });
  // The phone's clock may be set back meanwhile.
  vi.setSystemTime(Date.now() - 600_000);
  const next = sell('folio', 5000, performance.now() + 1);
  await vi.advanceTimersByTimeAsync(0);
  await answer();
  await next;
  expect(sent).toEqual(['folio 5000', 'folio 5000']);
});

it('sends no other sum before the user knows the first outcome, unless it is idempotent or non-binding', async () => {
  for (const [kind, outcome, expected] of [
    [{}, { is: 'refused', text: expect.stringContaining('done after all') }, ['folio 1000']],
    [{ isIdempotent: true }, { is: 'done', answer: { id: 'folio 2000' } }, ['folio 1000', 'folio 2000']],
    [{ isNonBinding: true }, { is: 'done', answer: { id: 'folio 2000' } }, ['folio 1000', 'folio 2000']],
  ] as const) {
    const { sell, sent, answer } = counter(kind);
    void sell('folio', 1000);
    const second = sell('folio', 2000);
    await vi.advanceTimersByTimeAsync(1);
    await answer();
    await answer();
    expect(await second).toEqual(outcome);
    expect(sent).toEqual(expected);
  }
});

it('sends an idempotent request again after a lost answer, unless the server has its result', async () => {
  for (const [sent, found, outcome, times] of [
    [[LOST, { id: 'b' }], [{ id: 'a' }], done, 1],
    [[LOST, { id: 'b' }], [null], { is: 'done', answer: { id: 'b' } }, 2],
    // The second request is refused since the server has carried out the first one.
    [[LOST, refusal], [null, { id: 'a' }], done, 2],
    [[LOST, refusal], [null], { is: 'refused', text: 'The market is closed' }, 2],
  ] as const) {
    const server = { name: 'pause', isIdempotent: true, send: answering([...sent]), findResult: answering([...found]) };
    const outcomeOf = sendOnce<Order>(server);
    await vi.advanceTimersByTimeAsync(0);
    expect(await outcomeOf).toEqual(outcome);
    expect(server.send).toHaveBeenCalledTimes(times);
  }
});

it('counts the refusal of an existing state as done, and keeps the reason of any other refusal', async () => {
  const refused = { is: 'refused', text: 'The market is closed' };
  for (const [acceptsExisting, found, outcome] of [
    [true, { id: 'a' }, done],
    [true, null, refused],
    [true, LOST, refused],
    [false, { id: 'a' }, refused],
  ] as const) {
    const server = { name: 'pause', acceptsExisting, send: answering([refusal]), findResult: answering([found]) };
    expect(await sendOnce<Order>(server)).toEqual(outcome);
    endSession();
  }
});

it('checks again after an unknown outcome, without sending the request again', async () => {
  const { server, stages, press } = shop([LOST, { id: 'b' }], [LOST, LOST, LOST, LOST, { id: 'a' }]);
  expect(await press()).toEqual({ is: 'unknown' });
  const shown = stages.length;
  const look = async () => {
    const outcome = askAgain(server);
    await vi.runAllTimersAsync();
    return outcome;
  };
  expect(await look()).toEqual({ is: 'unknown' });
  expect(await look()).toEqual(done);
  expect(server.send).toHaveBeenCalledTimes(1);
  expect(stages).toHaveLength(shown);
  // The next one is another order.
  expect(await press()).toEqual({ is: 'done', answer: { id: 'b' } });
});

it.each([1, 2])('tells the outcome once after it was unknown for %i presses', async (presses) => {
  const answeredAt = Date.now() + 60_000;
  const findResult = async () => {
    if (Date.now() < answeredAt) throw LOST;
    return { id: 'a' };
  };
  const onKnown = vi.fn();
  const { send } = open({ name: 'order', send: answering([LOST]), findResult, onKnown });
  for (let press = 0; press < presses; press += 1) {
    const outcome = send();
    await vi.advanceTimersByTimeAsync(20_000);
    expect(await outcome).toEqual({ is: 'unknown' });
  }
  await vi.runAllTimersAsync();
  expect(onKnown.mock.calls).toEqual([[done]]);
});

it.each([
  { what: 'the same', isLeft: false, again: 'a' },
  { what: 'another sum after leaving', isLeft: true, again: 'b' },
])('leaves an unknown outcome to the next press, whenever that comes: $what', async ({ isLeft, again }) => {
  for (let seconds = 60; seconds < 70; seconds += 1) {
    const reachableAt = Date.now() + 60_000;
    const arrived = isLeft ? [] : ['a'];
    const onKnown = vi.fn();
    const sell = (id: string, isFocused: boolean) =>
      sendOnce<Order>({
        name: 'sale',
        content: id,
        async send() {
          if (id === 'a') throw LOST;
          arrived.push(id);
          await pause(20_000);
          return { id };
        },
        async findResult() {
          if (Date.now() < reachableAt) throw LOST;
          await pause(3000);
          return arrived.includes(id) ? { id } : undefined;
        },
        onKnown,
        isFocused: () => isFocused,
      });
    void sell('a', !isLeft);
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    const toldBefore = onKnown.mock.calls.length;
    const second = sell(again, true);
    await vi.runAllTimersAsync();
    expect([seconds, await second, onKnown.mock.calls.slice(toldBefore)]).toEqual([
      seconds,
      { is: 'done', answer: { id: again } },
      [],
    ]);
    endSession();
  }
});

it('never says that nothing was sent if the connection was lost after the request', async () => {
  const offline = new Error(NO_INTERNET_ERROR_HANDLED);
  const found = { id: 'a' };
  for (const [answers, isLeft, outcome] of [
    [[offline], false, { is: 'unknown' }],
    [[offline, offline, found], false, done],
    // The user has left the screen, and is told once the server can be reached.
    [[offline, offline, offline, LOST, LOST, found], true, done],
    // The server can be reached, but does not tell.
    [[refusal], true, { is: 'unknown', isAnswered: true }],
  ] as const) {
    const server = {
      name: 'pause',
      isIdempotent: true,
      send: answering([LOST, offline]),
      findResult: answering([...answers]),
      isFocused: () => !isLeft,
    };
    const outcomeOf = sendOnce<Order>(server);
    await vi.runAllTimersAsync();
    expect(await outcomeOf).toEqual(outcome);
    endSession();
  }
});

it.each([
  ['sale', 20, false, [{ is: 'dropped' }, done]],
  ['sale', 61, false, [{ is: 'dropped' }, done]],
  // The second request is not sent, and the user has read that there is no connection.
  ['pause', 20, true, [done, { is: 'refused', isOffline: true }]],
])(
  'tells the outcome of a %s once to a user who leaves and repeats it after %i s, with a connection after 60 s',
  async (name, seconds, isIdempotent, told) => {
    const offline = new Error(NO_INTERNET_ERROR_HANDLED);
    const onlineAt = Date.now() + 60_000;
    const findResult = async () => {
      if (Date.now() < onlineAt) throw offline;
      await pause(100);
      return { id: 'a' };
    };
    const server = { name, isIdempotent, send: answering([LOST, offline]), findResult, isFocused: () => false };
    const press = () => sendOnce<Order>(server);
    const first = press();
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    const second = press();
    await vi.runAllTimersAsync();
    expect(await Promise.all([first, second])).toEqual(told);
  },
);

it('restores the last decision if the server carries out an earlier request after it', async () => {
  let stands = '';
  const sent: string[] = [];
  const choose = (bank: string) =>
    sendOnce<Order>({
      name: 'primary account',
      isIdempotent: true,
      content: bank,
      async send() {
        sent.push(bank);
        if (sent.length === 1) throw LOST;
        stands = bank;
        return { id: bank };
      },
      findResult: async () => (stands === bank ? { id: bank } : null),
    });
  for (const bank of ['SBI', 'ICICI', 'HDFC']) await choose(bank);
  await vi.advanceTimersByTimeAsync(30_000);
  stands = 'SBI';
  await vi.runAllTimersAsync();
  expect([stands, sent]).toEqual(['HDFC', ['SBI', 'SBI', 'ICICI', 'HDFC', 'HDFC']]);
});

it('restores nothing over a press that comes while the server is asked', async () => {
  let stands = '';
  const sent: string[] = [];
  const choose = (bank: string) =>
    sendOnce<Order>({
      name: 'primary account',
      isIdempotent: true,
      content: bank,
      async send() {
        sent.push(bank);
        if (sent.length === 1) throw LOST;
        await pause(500);
        stands = bank;
        return { id: bank };
      },
      async findResult() {
        await pause(1000);
        return stands === bank ? { id: bank } : null;
      },
    });
  for (const bank of ['SBI', 'HDFC']) {
    void choose(bank);
    await vi.advanceTimersByTimeAsync(5000);
  }
  stands = 'SBI';
  // The last check before the restoration runs from 46 to 47 seconds after the lost request.
  await vi.advanceTimersByTimeAsync(36_800);
  void choose('ICICI');
  await vi.runAllTimersAsync();
  expect([stands, sent]).toEqual(['ICICI', ['SBI', 'SBI', 'HDFC', 'ICICI']]);
});

it('lets a new connection of a mailbox wait until the server can not carry out a lost request to disable it', async () => {
  const send = () => pause(10_000).then(() => Promise.reject(LOST));
  void sendOnce<Order>({ name: 'mailbox', subject: 'asha@mail.in', send, findResult: answering([LOST]) });
  await vi.advanceTimersByTimeAsync(11_000);
  const connect = vi.fn();
  void waitForLostWrites('mailbox', 'asha@mail.in').then(connect);
  await vi.advanceTimersByTimeAsync(33_000);
  expect(connect).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  expect(connect).toHaveBeenCalled();
});

it('keeps what another device has decided while the phone slept', async () => {
  let stands = 500;
  let lost = 1;
  const sent: number[] = [];
  let isSlow = false;
  const change = (sum: number) =>
    sendOnce<Order>({
      name: 'sip terms',
      isIdempotent: true,
      acceptsExisting: true,
      content: sum,
      async send() {
        if (isSlow) vi.setSystemTime(Date.now() + 3_600_000);
        sent.push(sum);
        if (lost-- > 0) throw LOST;
        stands = sum;
        return { id: String(sum) };
      },
      findResult: async () => (stands === sum ? { id: String(sum) } : null),
    });
  await change(600);
  await change(700);
  // In the middle of the wait for the lost request.
  vi.setSystemTime(Date.now() + 3_600_000);
  stands = 900;
  await vi.runAllTimersAsync();
  expect([stands, sent]).toEqual([900, [600, 600, 700]]);

  // In the middle of a request, which is lost by then.
  isSlow = true;
  lost = 1;
  expect(await change(800)).toEqual({ is: 'refused' });
  expect([stands, sent.slice(3)]).toEqual([900, [800]]);
});

it('restores the last decision about one thing after an earlier request about several', async () => {
  const watched = new Set<string>();
  const late: (() => void)[] = [];
  const change = (isAdded: boolean, ...funds: string[]) => {
    const carryOut = () => funds.forEach((fund) => void (isAdded ? watched.add(fund) : watched.delete(fund)));
    return sendOnce<object>({
      name: 'watchlist',
      subject: funds,
      content: isAdded,
      isIdempotent: true,
      async send() {
        if (isAdded && late.length === 0) {
          late.push(carryOut);
          throw LOST;
        }
        carryOut();
        return {};
      },
      findResult: async () => (funds.every((fund) => watched.has(fund) === isAdded) ? {} : undefined),
    });
  };
  expect(await change(true, 'a', 'b')).toMatchObject({ is: 'done' });
  expect(await change(false, 'a')).toMatchObject({ is: 'done' });
  late[0]?.();
  await vi.runAllTimersAsync();
  expect([...watched]).toEqual(['b']);
});

it('shows the result before the list is read again, on each screen where the user has pressed', async () => {
  const steps: string[] = [];
  const server = {
    name: 'order',
    send: answering([LOST]),
    findResult: answering([{ id: 'a' }]),
    updateCache: ({ id }: Order) => void steps.push(`update ${id}`),
    refresh: async () => void steps.push('refresh'),
  };
  const both = Promise.all([open(server).send(), open(server).send()]);
  await vi.runAllTimersAsync();
  expect(await both).toEqual([done, done]);
  expect(steps).toEqual(['update a', 'update a', 'refresh', 'refresh']);
});

it('drops presses while the list does not show the last result yet', async () => {
  const refresh = () => new Promise((resolve) => setTimeout(resolve, 500));
  const { send, stages } = open({ name: 'order', send: answering([{ id: 'a' }, { id: 'b' }]), refresh });
  expect(await send()).toEqual(done);
  expect(await send()).toEqual({ is: 'dropped' });
  await vi.runAllTimersAsync();
  expect(await send()).toEqual({ is: 'done', answer: { id: 'b' } });
  await vi.runAllTimersAsync();
  expect(stages.join(' ')).toBe('sending refreshing idle sending refreshing idle');
});

it('reads the screen again after a refusal, without delaying the outcome', async () => {
  const { send, stages, refetch } = open({ name: 'order', send: answering([refusal]) });
  expect(await send()).toMatchObject({ is: 'refused' });
  await vi.runAllTimersAsync();
  expect(refetch).toHaveBeenCalledTimes(1);
  expect(stages).toEqual(['sending', 'idle']);
});

it('gives no outcome and sends nothing once the session has ended', async () => {
  const { send, server } = shop([LOST], [LOST, null]);
  const heard = vi.fn();
  send().then(heard, heard);
  await vi.advanceTimersByTimeAsync(10);
  endSession();
  await vi.runAllTimersAsync();
  expect([heard.mock.calls.length, server.findResult.mock.calls.length]).toEqual([0, 1]);
});

it('dismisses the error toast of a try with the next one at the same thing, and no other toast', async () => {
  const send = answering([null, { id: 'a' }]);
  const press = async (subject: string) => {
    const outcome = await sendOnce<Order>({ name: 'order', subject, send });
    if (outcome.is === 'refused') toast.show({ text: `${subject} is not bought` });
    await vi.advanceTimersByTimeAsync(100);
  };
  await press('Gold');
  await press('Silver');
  expect(toast.current()?.text).toBe('Gold is not bought');
  await press('Gold');
  expect(toast.current()).toBeNull();
});
