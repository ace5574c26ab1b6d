import { expect, it, vi } from 'vitest';
import { keptFiles } from './keptFiles';

const device = vi.hoisted(() => new Set<string>());
vi.mock('@/platform/files', () => ({
  files: {
    documents: {
      copyIn: async (_address: string, path: string) => device.add(path).size,
      list: async (folder: string) => [...device].flatMap((path) => path.split(`${folder}/`)[1] ?? []),
      remove: async (path: string) => void device.delete(path),
    },
    caches: { list: async () => [] },
  },
}));

it('leaves no picked file on the phone when a user signs out', async () => {
  for (const fileName of ['PAN: front.png', 'selfie.jpg']) {
    await keptFiles.keep({ fileName, fileType: 'image/png', uri: 'blob:1' });
  }
  expect(device.size).toBe(2);
  await keptFiles.clear();
  expect([...device]).toEqual([]);
});
