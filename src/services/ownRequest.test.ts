import { expect, it, vi } from 'vitest';
import { downloadWithSession } from './ownRequest';
import { SessionEndedEvent } from './sessionEnded';
import { endSession } from './sessionSpan';

const download = vi.hoisted(() => vi.fn(async (address: string) => ({ status: address.endsWith('old') ? 401 : 200 })));

vi.mock('@/platform/files', () => ({ files: { download } }));
vi.mock('@/platform/store', () => ({ store: { get: async () => 's1' } }));
vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));

it('hands the session to the maker and to nobody else', async () => {
  await downloadWithSession('http://sandbox/tallix/report');
  await downloadWithSession('http://elsewhere/tallix/report');
  expect(download.mock.calls).toEqual([
    ['http://sandbox/tallix/report', { headers: { Cookie: 'sid=s1' }, timeout: 120_000 }],
    ['http://elsewhere/tallix/report', { headers: {}, timeout: 120_000 }],
  ]);
});

it('tells of a session that the maker no longer knows, and only then', async () => {
  const ended: string[] = [];
  SessionEndedEvent.onChanged((sid) => ended.push(sid));
  for (const path of ['sandbox/report', 'elsewhere/old']) await downloadWithSession(`http://${path}`);
  expect(ended).toEqual([]);
  const heard = vi.fn();
  downloadWithSession('http://sandbox/old').finally(heard);
  await vi.waitFor(() => expect(ended).toEqual(['s1']));
  expect(heard).not.toHaveBeenCalled();
});

it('keeps what comes too late from the next user', async () => {
  const heard = vi.fn();
  const late = new Promise<{ status: number }>((resolve) => setTimeout(() => resolve({ status: 200 }), 20));
  download.mockReturnValueOnce(late);
  downloadWithSession('http://elsewhere/report').finally(heard);
  await vi.waitFor(() => expect(download).toHaveBeenLastCalledWith('http://elsewhere/report', expect.anything()));
  endSession();
  await late;
  await new Promise((resolve) => setTimeout(resolve));
  expect(heard).not.toHaveBeenCalled();
});
