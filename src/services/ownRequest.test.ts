import { expect, it, vi } from 'vitest';
import { downloadWithSession } from './ownRequest';
import { SessionEndedEvent } from './sessionEnded';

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
  for (const path of ['sandbox/report', 'elsewhere/old', 'sandbox/old']) await downloadWithSession(`http://${path}`);
  expect(ended).toEqual(['s1']);
});
