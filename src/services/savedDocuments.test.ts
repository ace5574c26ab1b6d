import { expect, it, vi } from 'vitest';
import { saveDocument } from './savedDocuments';

const answers = vi.hoisted(() => ({ downloadWithSession: vi.fn(), saveToDownloads: vi.fn() }));
vi.mock('./ownRequest', () => ({ downloadWithSession: answers.downloadWithSession }));
vi.mock('@/platform/files', () => ({ files: { saveToDownloads: answers.saveToDownloads } }));

it.each([
  [500, 4000, false],
  [200, 120, false],
  [200, 4000, true],
])('an answer of status %i with %i bytes is saved as a document: %s', async (status, length, isSaved) => {
  answers.saveToDownloads.mockReset().mockResolvedValue({});
  answers.downloadWithSession.mockResolvedValue({ status, bytes: new Uint8Array(length) });
  const saving = saveDocument('http://sandbox/report', 'report.pdf', 'application/pdf');
  if (isSaved) await saving;
  else await expect(saving).rejects.toThrow();
  expect(answers.saveToDownloads).toHaveBeenCalledTimes(isSaved ? 1 : 0);
});
