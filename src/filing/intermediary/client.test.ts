import { beforeEach, describe, expect, it, vi } from 'vitest';
import { SessionEndedEvent } from '@/services/sessionEnded';
import { FilingImplModule } from './client';
import {
  ClientState,
  EfilePurpose,
  EVerifyStage,
  EvcMode,
  OtpSource,
  PrefillImportState,
  PrefillViewState,
} from './enums';
import type { EriAnswer } from './readAnswers';
import type { EriResult } from './types';

const { answers, sent } = vi.hoisted(() => ({
  answers: [] as (EriAnswer | Response)[],
  sent: [] as { address: string; at: number; body: unknown }[],
}));
vi.mock('@/services/settings', () => ({ settings: { TALLIX_BASE_URL: 'https://maker.example' } }));
vi.mock('@/platform/network', () => ({ network: { settled: async () => 'online' } }));
vi.mock('@/platform/http', () => ({
  httpFetch: async (address: string, { method, body }: RequestInit) => {
    sent.push({ address: `${method} ${address.split('/0/')[1]}`, at: Date.now(), body });
    const answer = answers.shift() ?? {};
    return answer instanceof Response ? answer : Response.json(answer);
  },
}));

const client = new FilingImplModule();
const credentials = { sid: 's', ay: 2023, entity: 0 };

async function ask(call: Promise<EriResult>): Promise<EriResult | string> {
  const result = call.catch((error: Error) => error.message);
  await vi.runAllTimersAsync();
  return result;
}

beforeEach(() => {
  vi.useFakeTimers({ now: 0 });
  answers.length = 0;
  sent.length = 0;
});

describe('asking for a result', () => {
  it('polls with the wait and action of the newest answer, and the query of the first', async () => {
    answers.push(
      { identifier: 'a/1', targetActionToCheck: 'Look', extraParams: { evcMode: 0 } },
      { identifier: 'b', targetActionToCheck: 'LookAgain', millisecondsForWait: 500, extraParams: { evcMode: 7 } },
      { data: { isSuccessful: true } },
    );
    const body = { EvcMode: 0, Otp: '12 34' };
    expect(await ask(client.eVerify(body, credentials, EVerifyStage.ValidateEvc))).toEqual({
      status: true,
      errors: [],
    });
    expect(sent).toEqual([
      { address: 'POST ValidateEvc?EvcMode=0&Otp=12%2034', at: 0, body: JSON.stringify(body) },
      { address: 'GET Look?evcMode=0&identifier=a%2F1', at: 3000, body: undefined },
      { address: 'GET LookAgain?evcMode=0&identifier=a%2F1', at: 3500, body: undefined },
    ]);
  });

  it('asks for the code from where the user has chosen, by the numbers that the intermediary knows', async () => {
    await ask(client.prefillClient({ OtpSource: OtpSource.Efiling }, credentials, PrefillViewState.OtpSentForPrefill));
    await ask(client.eVerify({ EvcMode: EvcMode.DematEvc }, credentials, EVerifyStage.GenerateEvc));
    expect(sent.map(({ body }) => body)).toEqual(['{"OtpSource":1}', '{"EvcMode":2}']);
  });

  it('ends when it takes too long', async () => {
    answers.push(...Array.from({ length: 200 }, () => ({ identifier: 'a' })));
    expect(await ask(client.lifeCycleStatus(credentials))).toContain('too long');
    expect(sent.length).toBeLessThan(110);
  });

  it('goes on polling after the phone has slept, and after a failed poll', async () => {
    const failed = new Response('', { status: 503 });
    answers.push({ identifier: 'a' }, failed, { identifier: 'a' }, { data: { isSuccessful: true } });
    const result = client.eVerify({ EvcMode: 0 }, credentials, EVerifyStage.GenerateEvc);
    await vi.advanceTimersByTimeAsync(1000);
    vi.setSystemTime(2 * 60 * 60_000);
    expect(await ask(result)).toMatchObject({ status: true });
  });

  it('fails with what the server says, and sends nothing again', async () => {
    answers.push(new Response('', { status: 500 }));
    expect(await ask(client.lifeCycleStatus(credentials))).toBe('Invalid response received : [500]');
    expect(sent).toHaveLength(1);
  });

  it('ends a session that the server no longer knows', async () => {
    const ended = vi.fn();
    const stop = SessionEndedEvent.onChanged(ended);
    answers.push(new Response('', { status: 401 }));
    void ask(client.lifeCycleStatus({ ...credentials, sid: 'old' }));
    await vi.runAllTimersAsync();
    expect(ended).toHaveBeenCalledWith('old');
    stop();
  });
});

const failure = (type?: string, message?: string, more = {}) => ({
  status: false,
  errors: [{ type, message }],
  ...more,
});
const success = (more = {}) => ({ status: true, errors: [], ...more });

const add = () => client.addRegClient({}, credentials, ClientState.OtpSentForAddClient);
const importAll = () =>
  client.prefillClient({}, credentials, PrefillViewState.DataImported, PrefillImportState.ImportedSuccessfully);
const askCode = () => client.prefillClient({}, credentials, PrefillViewState.OtpSentForPrefill);
const verify = () => client.eVerify({}, credentials, EVerifyStage.GenerateEvc);
const submit = () => client.efile(credentials, EfilePurpose.SubmitJsonViaEri);
const check = () => client.efile(credentials, EfilePurpose.ValidateJsonForPaywall);
const messages = [
  { code: 'A', desc: 'One.' },
  { code: 'B', desc: 'Two.' },
];

describe('reads the last answer', () => {
  it.each<[string, () => Promise<EriResult>, EriAnswer, EriResult]>([
    ['client before', add, { identifier: 'a', extraParams: { step: 1 } }, success({ clientAddedBefore: true })],
    ['code sent', add, { currentState: 2 }, success({ clientState: 2 })],
    ['no state', add, { currentState: 0, errorMessage: 'No.' }, failure('UNKNOWN_RESPONSE')],
    ['PAN unknown', add, { currentState: 1, errorMessage: 'No.' }, failure('API_ERROR', 'No.', { clientState: 1 })],
    ['without a reason', add, { currentState: 6 }, { status: false, errors: [], clientState: 6 }],
    ['code for an import', askCode, { currentState: 1 }, success()],
    ['no import in it', importAll, { currentState: 3 }, failure('UNKNOWN_RESPONSE')],
    ['wrong code', importAll, { currentState: 4, errorType: 'X', errorMessage: 'No.' }, failure('X', 'No.')],
    [
      'an import',
      importAll,
      { currentState: 3, prefilledResult: { status: 4, importedResultsVontra: {} } },
      success({ importedResult: {}, dataImported: 4 }),
    ],
    [
      'another PAN',
      importAll,
      { currentState: 3, prefilledResult: { status: 3, importedResultsVontra: { status: 'Not yours.' } } },
      failure('PanMismatch', 'Not yours.', { dataImported: 3 }),
    ],
    ['a failed task', verify, { task: { status: 3 }, errorMessage: 'Down.' }, failure('API_ERROR', 'Down.')],
    ['a refused code', verify, { data: { isSuccessful: false } }, { status: false, errors: [] }],
    ['nothing about a code', verify, {}, failure('UNKNOWN_RESPONSE')],
    ['a filed return', submit, { data: { isSuccessful: true, acknowledgementNo: '9' } }, success({ ackNumber: '9' })],
    ['a plan to pay first', submit, { downloadJsonStatus: 'RedirectToPaywall' }, failure('RedirectToPaywall')],
    ['ready for the payment', check, { downloadJsonStatus: 'RedirectToPaywall' }, success({ ackNumber: '' })],
    [
      'a refused return',
      submit,
      { data: { isSuccessful: false, messages } },
      { status: false, errors: messages.map(({ code, desc }) => ({ type: code, message: desc })) },
    ],
  ])('%s', async (_case, call, answer, expected) => {
    answers.push(answer);
    expect(await ask(call())).toEqual(expected);
    expect(sent).toHaveLength(1);
  });
});
