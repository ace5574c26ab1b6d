import { expect, it, vi } from 'vitest';
import { downloadWithSession } from './ownDownload';

const download = vi.hoisted(() => vi.fn());

vi.mock('@/platform/files', () => ({ files: { download } }));
vi.mock('@/platform/store', () => ({ store: { get: async () => 's1' } }));
vi.mock('@/platform/origin', () => ({ sandboxOrigin: 'http://sandbox' }));

it('hands the session to the maker and to nobody else', async () => {
  await downloadWithSession('http://sandbox/tallix/report');
  await downloadWithSession('http://elsewhere/tallix/report');
  expect(download.mock.calls).toEqual([
    ['http://sandbox/tallix/report', { headers: { Cookie: 'sid=s1' } }],
    ['http://elsewhere/tallix/report', {}],
  ]);
});
