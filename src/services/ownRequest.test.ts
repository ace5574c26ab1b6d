import { beforeEach, expect, it, vi } from 'vitest';
import { downloadWithSession } from './ownRequest';
import { SessionEndedEvent } from './sessionEnded';
import { endSession } from './sessionSpan';

const download = vi.hoisted(() => vi.fn(async (address: string) => ({ status: address.endsWith('old') ? 401 : 200 })));
const stored = vi.hoisted(() => ({ sid: '' }));

vi.mock('@/platform/files', () => ({ files: { download } }));
vi.mock('@/platform/store', () => ({ store: { get: async () => stored.sid } }));
vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));

beforeEach(() => {
  stored.sid = 's1';
  download.mockClear();
});

it('sends the session cookie to own sites only', async () => {
  await downloadWithSession('http://sandbox/tallix/report');
  await downloadWithSession('http://elsewhere/tallix/report');
  expect(download.mock.calls).toEqual([
    ['http://sandbox/tallix/report', { headers: { Cookie: 'sid=s1' }, timeout: 120_000 }],
    ['http://elsewhere/tallix/report', { headers: {}, timeout: 120_000 }],
  ]);
});

it('reports a session that the server no longer knows, and only then', async () => {
  stored.sid = 's2';
  const ended: string[] = [];
  SessionEndedEvent.onChanged((sid) => ended.push(sid));
  for (const path of ['sandbox/report', 'elsewhere/old']) await downloadWithSession(`http://${path}`);
  expect(ended).toEqual([]);
  const settled = vi.fn();
  downloadWithSession('http://sandbox/old').finally(settled);
  await vi.waitFor(() => expect(ended).toEqual(['s2']));
  expect(settled).not.toHaveBeenCalled();
});

it('does not deliver a response after the session has ended', async () => {
  let arrive = (_answer: { status: number }) => {};
  const late = new Promise<{ status: number }>((resolve) => {
    arrive = resolve;
  });
  download.mockReturnValueOnce(late).mockReturnValueOnce(late);
  const settled = vi.fn();
  downloadWithSession('http://elsewhere/report').finally(settled);
  endSession();
  // The next session waits for the same response. It is registered later, so `settled` would have been called before.
  const next = downloadWithSession('http://elsewhere/report');
  arrive({ status: 200 });
  expect(await next).toEqual({ status: 200 });
  expect(settled).not.toHaveBeenCalled();
});
