import { beforeEach, describe, expect, it, vi } from 'vitest';
import { forgetRemembered } from '@/services/remembered';
import { type Filing, submitReturn } from './submission';
import type { EriClient, EriResult } from './types';

/** What the return says when it is asked: its number, null while it is not filed, or no answer. */
const server = vi.hoisted(() => ({ ackNumber: null as string | null, isReachable: true }));
const stored = vi.hoisted(() => new Map<string, string>());
vi.mock('@/platform/network', () => ({ network: { settled: async () => 'online' } }));
vi.mock('@/services/storage', () => ({
  retrieveData: async (key: string) => stored.get(key) ?? null,
  storeData: async (key: string, value: string) => void stored.set(key, value),
  removeItem: async (key: string) => void stored.delete(key),
}));
vi.mock('./filingInfo', () => ({
  readFilingInfo: async () => {
    if (!server.isReachable) throw new Error('No answer');
    return { hasFiled: server.ackNumber !== null, acknowledgmentNumber: server.ackNumber };
  },
}));

const credentials = { sid: 's', ay: 2023, entity: 0 };
let sent = 0;
const submit = (answer: () => Promise<EriResult>) => {
  const efile = () => {
    sent += 1;
    return answer();
  };
  return submitReturn({ efile } as Partial<EriClient> as EriClient, credentials);
};
const lost = () => Promise.reject(new Error('Cut off'));
const accepted = async (): Promise<EriResult> => ({ status: true, errors: [], ackNumber: '1' });
const inMinutes = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000);

beforeEach(async () => {
  vi.useFakeTimers({ now: 1_000_000 });
  stored.clear();
  await forgetRemembered();
  Object.assign(server, { ackNumber: null, isReachable: true });
  sent = 0;
});

describe('a return whose answer got lost', () => {
  it('is filed as soon as the return says so', async () => {
    const filing = submit(lost);
    await vi.advanceTimersByTimeAsync(7000);
    server.ackNumber = '123';
    await inMinutes(1);
    expect(await filing).toEqual({ is: 'filed', ackNumber: '123' });
  });

  it('is not sent again while nobody knows, not even by an app that was started anew', async () => {
    const first = submit(lost);
    await inMinutes(2);
    expect(await first).toEqual({ is: 'unknown' });

    await forgetRemembered();
    const second = submit(accepted);
    server.ackNumber = '123';
    await inMinutes(1);
    expect(await second).toEqual({ is: 'filed', ackNumber: '123' });
    expect(sent).toBe(1);
  });

  it('is sent again once it is certain that it never arrived', async () => {
    void submit(lost);
    await inMinutes(6);
    server.isReachable = false;
    expect(await submit(accepted)).toEqual({ is: 'unknown' });
    server.isReachable = true;
    expect(await submit(accepted)).toEqual({ is: 'filed', ackNumber: '1' });
    expect(sent).toBe(2);
  });
});

it('sends one return for two taps', async () => {
  const filings = await Promise.all([submit(accepted), submit(accepted)]);
  expect([sent, ...filings.map(({ is }) => is)]).toEqual([1, 'filed', 'filed']);
});

it.each<[string, EriResult, string | null, Filing]>([
  ['accepted without a number', { status: true, errors: [], ackNumber: '' }, '5', { is: 'filed', ackNumber: '5' }],
  ['refused', { status: false, errors: [{ type: 'A' }] }, null, { is: 'refused', errors: [{ type: 'A' }] }],
  ['refused as filed before', { status: false, errors: [{ type: 'A' }] }, '5', { is: 'filed', ackNumber: '5' }],
  ['refused without a reason', { status: false, errors: [] }, null, { is: 'failed' }],
  ['not readable', { status: false, errors: [{ type: 'UNKNOWN_RESPONSE' }] }, null, { is: 'unknown' }],
])('a return that is %s', async (_case, answer, ackNumber, expected) => {
  server.ackNumber = ackNumber;
  const filing = submit(async () => answer);
  await inMinutes(2);
  expect(await filing).toEqual(expected);
});
