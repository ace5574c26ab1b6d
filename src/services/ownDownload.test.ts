import { expect, it, vi } from 'vitest';
import { downloadWithSession, saveDocument } from './ownDownload';

const { download, saveToDownloads } = vi.hoisted(() => ({ download: vi.fn(), saveToDownloads: vi.fn() }));

vi.mock('@/platform/files', () => ({ files: { download, saveToDownloads } }));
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

it.each([
  [500, 4000],
  [200, 120],
])('saves no answer of status %i with %i bytes as a document', async (status, length) => {
  download.mockResolvedValue({ status, bytes: new Uint8Array(length) });
  await expect(saveDocument('http://sandbox/tallix/report', 'report.pdf', 'application/pdf')).rejects.toThrow();
  expect(saveToDownloads).not.toHaveBeenCalled();
});
