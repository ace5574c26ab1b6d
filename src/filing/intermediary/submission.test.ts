import { beforeEach, describe, expect, it, vi } from 'vitest';
import { NOT_FILED } from '@/filing/blocks/constants';
import { FILED, filingEnd } from '@/filing/filingEnd';
import { clearMemory, endSession } from '@/services/sessionSpan';
import { importData } from '@/workflow/saveBlockers';
import { type Filing, submitReturn } from './submission';
import type { EriResult } from './types';

/**
 * State of the return on the server: its acknowledgement number, null while it is not filed. Or the server can't be
 * reached.
 */
const server = vi.hoisted(() => ({ ackNumber: null as string | null, isReachable: true }));
const stored = vi.hoisted(() => new Map<string, string>());
const disk = vi.hoisted(() => ({ isFull: false }));
const connection = vi.hoisted(() => ({ state: 'online' }));
vi.mock('@/platform/network', () => ({ network: { settled: async () => connection.state } }));
vi.mock('@/services/storage', () => ({
  retrieveData: async (key: string) => stored.get(key) ?? null,
  storeData: async (key: string, value: string) => void stored.set(key, value),
  removeItem: async (key: string) => {
    if (disk.isFull) throw new Error('Full');
    stored.delete(key);
  },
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
  return submitReturn({ efile }, credentials);
};
const lost = () => Promise.reject(new Error('Cut off'));
const accepted = async (): Promise<EriResult> => ({ status: true, errors: [], ackNumber: '1' });
const inMinutes = (minutes: number) => vi.advanceTimersByTimeAsync(minutes * 60_000);

beforeEach(() => {
  vi.useFakeTimers({ now: 1_000_000 });
  stored.clear();
  clearMemory();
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

  it('is not sent again while the outcome is unknown, not even after a restart of the app', async () => {
    const first = submit(lost);
    await inMinutes(2);
    expect(await first).toEqual({ is: 'unknown' });

    clearMemory();
    const second = submit(accepted);
    server.ackNumber = '123';
    await inMinutes(1);
    expect(await second).toEqual({ is: 'filed', ackNumber: '123' });
    expect(sent).toBe(1);
  });

  it('counts as pending for just as long after the app stopped waiting for the intermediary', async () => {
    const first = submit(async () => {
      await new Promise((resolve) => setTimeout(resolve, 60 * 60_000));
      return lost();
    });
    await inMinutes(62);
    expect(await first).toEqual({ is: 'unknown' });
    const second = submit(accepted);
    await inMinutes(2);
    expect([sent, await second]).toEqual([1, { is: 'unknown' }]);
  });

  it('is only called unfiled once it is certain that it never arrived', async () => {
    const task = { id: '1', run: '', kind: 'filing', at: Date.now(), about: { ay: 2023, entity: 0 } } as const;
    expect(await filingEnd(task)).toBeNull();
    await inMinutes(10);
    server.isReachable = false;
    expect(await filingEnd(task)).toBeNull();
    server.isReachable = true;
    expect(await filingEnd(task)).toEqual({ text: NOT_FILED, isDone: false });
    server.ackNumber = '9';
    expect(await filingEnd(task)).toEqual({ text: `${FILED} 9`, isDone: true });
  });

  it('is sent again once it is certain that it never arrived', async () => {
    void submit(lost);
    await inMinutes(11);
    server.isReachable = false;
    expect(await submit(accepted)).toEqual({ is: 'unknown' });
    server.isReachable = true;
    expect(await submit(accepted)).toEqual({ is: 'filed', ackNumber: '1' });
    expect(sent).toBe(2);
  });
});

it('is reported as filed although the phone’s storage is full', async () => {
  disk.isFull = true;
  expect(await submit(accepted)).toEqual({ is: 'filed', ackNumber: '1' });
  disk.isFull = false;
});

it('ends with the session, and leaves nothing for the next user', async () => {
  const check = vi.fn();
  const efile = async () => {
    await Promise.resolve();
    stored.clear();
    endSession();
    return lost();
  };
  submitReturn({ efile }, credentials, { onChecking: check }).finally(check);
  await inMinutes(11);
  expect([check.mock.calls.length, stored.size]).toEqual([0, 0]);
});

it('is not sent when it was filed elsewhere meanwhile', async () => {
  server.ackNumber = '9';
  expect([await submit(accepted), sent]).toEqual([{ is: 'filed', ackNumber: '9' }, 0]);
});

it('is not sent if it has changed since the user declared it', async () => {
  const efile = vi.fn(accepted);
  const filing = await submitReturn({ efile }, credentials, { isAsDeclared: async () => false });
  expect([filing, efile.mock.calls.length, stored.size]).toEqual([{ is: 'changed' }, 0, 0]);
});

it('is not sent before all data is imported', async () => {
  let end = () => {};
  void importData('user', () => new Promise<void>((done) => (end = done)));
  await vi.advanceTimersByTimeAsync(1000);
  const filing = submit(accepted);
  await vi.advanceTimersByTimeAsync(5000);
  expect(sent).toBe(0);
  end();
  expect(await filing).toEqual({ is: 'filed', ackNumber: '1' });
});

it('can be sent again at once if there was no connection', async () => {
  connection.state = 'offline';
  expect(await submit(accepted)).toEqual({ is: 'failed' });
  connection.state = 'online';
  expect([await submit(accepted), sent]).toEqual([{ is: 'filed', ackNumber: '1' }, 1]);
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
  const filing = submit(async () => {
    server.ackNumber = ackNumber;
    return answer;
  });
  await inMinutes(2);
  expect(await filing).toEqual(expected);
});
