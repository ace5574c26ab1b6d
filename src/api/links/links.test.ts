import { ApolloClient, ApolloLink, gql, InMemoryCache } from '@apollo/client';
import { delay, NEVER, Observable, of, switchMap, throwError, timer } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { readFailure, reportExceptionsTo } from '../failure';
import { noteAccepted } from '../writeAccepted';
import { offlineGuard } from './offlineGuard';
import { refetchAfterChange } from './refetchAfterChange';
import { refusals } from './refusals';
import { reportFailures } from './reportFailures';
import { retry } from './retry';
import { session } from './session';
import { timeLimit } from './timeLimit';

const query = gql`query getCart { cart }`;
const mutation = (field: string) => gql(`mutation { ${field} }`);

type Answer =
  | 'lost'
  | 'lost late'
  | 'none'
  | 'too large'
  | 'signed out'
  | { data?: Record<string, unknown>; errors?: { message: string; extensions?: object }[] };

/** The whole chain over a transport that gives the listed answers in turn, the last one for ever. */
function chain(...answers: Answer[]) {
  const log = {
    sent: 0,
    sentAs: [] as string[],
    /** The error, and whether the request would only have read something. */
    refused: [] as [string, boolean][],
    failed: [] as object[],
    expired: [] as unknown[],
  };
  const state = { sid: 'one' as string | null, network: 'online' as 'online' | 'offline', isOver: false };
  const fake = new ApolloLink((operation) => {
    log.sentAs.push(operation.getContext().headers.cookie);
    const answer = answers[Math.min(log.sent++, answers.length - 1)];
    if (answer === 'lost') return new Observable((observer) => observer.error(new TypeError('Network request failed')));
    if (answer === 'lost late') return timer(100).pipe(switchMap(() => throwError(() => new TypeError('Lost'))));
    if (answer === 'none') return NEVER;
    if (answer === 'too large') return throwError(() => Object.assign(new Error('Too large'), { statusCode: 413 }));
    if (answer === 'signed out') return throwError(() => Object.assign(new Error('No'), { statusCode: 401 }));
    return of(answer as ApolloLink.Result).pipe(delay(100));
  });
  const link = ApolloLink.from([
    refusals(),
    offlineGuard({
      network: { settled: async () => state.network },
      onRefused: ({ message }, isRead) => log.refused.push([message, isRead]),
    }),
    refetchAfterChange(),
    retry(),
    session({ sessionId: async () => state.sid, headers: async () => ({}), lasts: () => !state.isOver }),
    reportFailures({
      now: () => 0,
      onFailure: (attempt) => log.failed.push(attempt),
      onUnauthenticated: (sid) => log.expired.push(sid),
    }),
    timeLimit(),
    fake,
  ]);
  return { client: new ApolloClient({ cache: new InMemoryCache(), link }), log, state };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const outcome = async (request: Promise<{ data?: unknown }>) => {
  const settled = request.then(
    ({ data }) => data,
    (error: Error) => error.message,
  );
  await vi.runAllTimersAsync();
  return settled;
};

describe('after a lost response', () => {
  it('a query is repeated after 1, 2, 2 and 2 seconds, and each failure is reported', async () => {
    const { client, log } = chain('lost', 'lost', 'lost', 'lost', { data: { cart: 'full' } });
    const started = Date.now();
    expect(await outcome(client.query({ query }))).toEqual({ cart: 'full' });
    expect(Date.now() - started).toBe(7100);
    expect(log).toMatchObject({ sent: 5, failed: { length: 4 } });
  });

  it('a query fails after five attempts', async () => {
    const { client, log } = chain('lost');
    expect(await outcome(client.query({ query }))).toBe('Network request failed');
    expect(log).toMatchObject({ sent: 5, failed: { length: 5 } });
  });

  it.each([
    ['updateCartAndScheduleOrder', 1],
    ['someNewMutation', 1],
    ['processPayment', 5],
    ['processMandate', 5],
    ['itrPricing', 5],
    ['getFundsForCategory', 5],
  ])('the mutation %s has been sent %i times', async (field, requests) => {
    const { client, log } = chain('lost');
    await outcome(client.mutate({ mutation: mutation(field) }));
    expect(log.sent).toBe(requests);
  });

  it.each(['sendInvestmentOtp', 'verifyInvestmentOtp', 'sendRedemptionOtp', 'verifyRedemptionOtp', 'emailElssReports'])(
    'the query %s, which sends or checks something, is not repeated',
    async (field) => {
      const { client, log } = chain('lost');
      await outcome(client.query({ query: gql(`query { ${field} }`) }));
      expect(log.sent).toBe(1);
    },
  );
});

it('an exception of the app itself is reported, and the error of a request only by its link', async () => {
  const report = vi.fn();
  reportExceptionsTo(report);
  const { client, log } = chain('lost');
  const kinds = client.mutate({ mutation: mutation('addBank') }).catch(readFailure);
  await vi.runAllTimersAsync();
  expect([await kinds, log.failed.length, report.mock.calls]).toEqual([{ kind: 'unreachable' }, 1, []]);
  const exception = new TypeError('undefined is not a function');
  expect(readFailure(exception)).toEqual({ kind: 'unreachable' });
  expect(report.mock.calls).toEqual([[exception]]);
});

it('repeats a query if a change was accepted while it was running', async () => {
  const { client, log } = chain({ data: { cart: 'old' } }, { data: { cart: 'new' } });
  const read = client.query({ query });
  setTimeout(noteAccepted, 50);
  expect(await outcome(read)).toEqual({ cart: 'new' });
  expect(log.sent).toBe(2);
});

describe('a response with `success` false', () => {
  const settled = async (request: Promise<{ data?: unknown }>) => {
    const told = request.then(({ data }) => data, readFailure);
    await vi.runAllTimersAsync();
    return told;
  };

  it('of a mutation is a refusal with its message and the whole response', async () => {
    const addBank = { success: false, message: 'Not your account', field: 'accountNumber' };
    const { client, log } = chain({ data: { addBank } });
    expect(await settled(client.mutate({ mutation: gql`mutation { addBank { success message field } }` }))).toEqual({
      kind: 'refused',
      text: 'Not your account',
      answer: addBank,
    });
    expect(log).toMatchObject({ sent: 1, failed: [] });
  });

  it.each<Answer>([
    'too large',
    { errors: [{ message: 'Request body too large', extensions: { code: 'REQUEST_ENTITY_TOO_LARGE' } }] },
  ])('is also the result of an upload that is too large: %j', async (answer) => {
    const { client, log } = chain(answer);
    const text = 'This is too large to be sent. Please choose a smaller file.';
    expect(await settled(client.mutate({ mutation: mutation('uploadKycDocs') }))).toMatchObject({
      kind: 'refused',
      text,
      answer: { success: false },
    });
    expect(log.sent).toBe(1);
  });

  it.each([
    ['mutation', 'sendOtpIvr', false, { kind: 'refused', answer: { success: false } }],
    ['mutation', 'sendOtpIvr', null, { sendOtpIvr: { success: null } }],
    // The number stays with its other account.
    ['mutation', 'mapUser', false, { mapUser: { success: false } }],
    // The code was wrong.
    ['query', 'verifyInvestmentOtp', false, { verifyInvestmentOtp: { success: false } }],
  ])('%s %s, `success` %s', async (kind, field, success, expected) => {
    const { client } = chain({ data: { [field]: { success } } });
    const document = gql(`${kind} { ${field} { success } }`);
    const request =
      kind === 'query'
        ? client.query({ query: document })
        : client.mutate({ mutation: document, fetchPolicy: 'no-cache' });
    expect(await settled(request)).toEqual(expected);
  });
});

it.each([
  ['mutation', { id: 7, note: null }, { change: { id: 7, note: null } }],
  ['mutation', null, 'No.'],
  ['mutation', { success: null }, 'No.'],
  ['mutation', { id: 7, success: null }, 'No.'],
  ['mutation', { id: null, note: [] }, 'No.'],
  // Its caller asks the order history.
  ['mutation', { id: null, orderStatus: null }, { change: { id: null, orderStatus: null } }],
  ['query', { id: 7, note: null }, 'No.'],
])('an error beside the answer of a %s, %j, gives %j', async (kind, change, expected) => {
  const { client } = chain({ data: { change }, errors: [{ message: 'No.' }] });
  const document = gql(`${kind} { change { id note success } }`);
  const request =
    kind === 'query'
      ? client.query({ query: document, fetchPolicy: 'no-cache' })
      : client.mutate({ mutation: document, fetchPolicy: 'no-cache' });
  expect(await outcome(request)).toEqual(expected);
});

it.each([
  [{}, 45_000],
  [{ pan: { uri: 'file:///pan.png', name: 'pan.png', type: 'image/png' } }, 300_000],
])('does not wait for ever for the answer to a request with %j', async (variables, limit) => {
  const { client, log } = chain('none');
  const started = Date.now();
  expect(await outcome(client.query({ query, variables }))).toBe('NO_ANSWER_IN_TIME');
  expect([Date.now() - started, log.sent, log.failed.length]).toEqual([limit, 1, 1]);
});

it('repeats a payment confirmation that has no response within 10 seconds', async () => {
  const { client, log } = chain('none', { data: { processPayment: true } });
  const started = Date.now();
  expect(await outcome(client.mutate({ mutation: mutation('processPayment') }))).toEqual({ processPayment: true });
  expect([log.sent, Date.now() - started]).toEqual([2, 11_100]);
});

it('refuses a request while offline, once and without sending it', async () => {
  const { client, log, state } = chain({ data: { cart: 'full' } });
  state.network = 'offline';
  expect(await outcome(client.query({ query }))).toBe('NO_INTERNET_ERROR_HANDLED');
  expect(await outcome(client.mutate({ mutation: mutation('buy') }))).toBe('NO_INTERNET_ERROR_HANDLED');
  const text = 'INTERNET CONNECTION NOT AVAILABLE';
  expect(log).toMatchObject({
    sent: 0,
    refused: [
      [text, true],
      [text, false],
    ],
    failed: [],
  });
});

it('reports the errors of a response once, and the id of the session that the server has ended', async () => {
  const errors = [{ message: 'a', extensions: { code: 'UNAUTHENTICATED' } }, { message: 'b' }];
  const { client, log } = chain({ errors });
  await outcome(client.query({ query }));
  expect(log).toMatchObject({
    sent: 1,
    failed: [{ operationName: 'getCart', graphQLErrors: ['a', 'b'] }],
    expired: ['one'],
  });
});

it('tells which session has ended, too, if a gateway answers with the status 401', async () => {
  const { client, log } = chain('signed out');
  await outcome(client.mutate({ mutation: mutation('buy') }));
  expect(log.expired).toEqual(['one']);
});

describe('a request of an ended session', () => {
  it.each<[string, Answer, 'query' | 'mutate']>([
    ['a response', { data: { cart: 'of the first user' } }, 'query'],
    ['a lost response', 'lost late', 'mutate'],
    ['a repeated request', 'lost', 'query'],
  ])('never settles after %s', async (_case, answer, kind) => {
    for (const change of [{ sid: 'two' }, { isOver: true }]) {
      const { client, state, log } = chain(answer);
      const heard = vi.fn();
      state.sid = 'one';
      const asked = kind === 'query' ? client.query({ query }) : client.mutate({ mutation: mutation('buy') });
      asked.then(heard, heard);
      setTimeout(() => Object.assign(state, change), 50);
      await vi.runAllTimersAsync();
      expect([heard.mock.calls.length, log.sent <= 1]).toEqual([0, true]);
    }
  });

  it('is not sent', async () => {
    const { client, state, log } = chain({ data: { buy: true } });
    state.isOver = true;
    client.mutate({ mutation: mutation('buy') }).catch(() => undefined);
    await vi.runAllTimersAsync();
    expect(log.sent).toBe(0);
  });
});

it('sends a request in a named session that is no longer stored on the device', async () => {
  const { client, log, state } = chain({ data: { forgetDevice: true } });
  state.sid = null;
  const parting = client.mutate({ mutation: mutation('forgetDevice'), context: { namedSid: 'one' } });
  expect(await outcome(parting)).toEqual({ forgetDevice: true });
  expect(log.sentAs).toEqual(['sid=one']);
});
