import { sealedDatabase } from '@/platform/store/sealedDatabase';
import { download } from './download';
import { lastPart } from './fileNames';
import type { Content, Files, Folder } from './types';

const blobOf = (content: Content, type = '') => new Blob([content as BlobPart], { type });

const readAddress = async (address: string) => new Uint8Array(await (await fetch(address)).arrayBuffer());

/** The files are encrypted in the browser's storage, since on a phone other apps cannot read them either. */
function folder(root: string): Folder {
  const read = (path: string) => sealedDatabase.read(`${root}/${path}`);
  return {
    read,
    async readText(path) {
      const bytes = await read(path);
      return bytes && new TextDecoder().decode(bytes);
    },
    async write(path, content) {
      const bytes = typeof content === 'string' ? new TextEncoder().encode(content) : content;
      await sealedDatabase.write(`${root}/${path}`, bytes);
      return URL.createObjectURL(blobOf(bytes));
    },
    async copyIn(address, path) {
      const bytes = await readAddress(address);
      await sealedDatabase.write(`${root}/${path}`, bytes);
      return bytes.length;
    },
    async addressOf(path) {
      const bytes = await read(path);
      return bytes && URL.createObjectURL(blobOf(bytes));
    },
    async list(path) {
      const start = path ? `${root}/${path}/` : `${root}/`;
      const within = (await sealedDatabase.names()).filter((name) => name.startsWith(start));
      return within.map((name) => name.slice(start.length)).filter((name) => !name.includes('/'));
    },
    remove: (path) => sealedDatabase.erase(`${root}/${path}`),
  };
}

export const files: Files = {
  caches: folder('caches'),
  documents: folder('documents'),
  read: readAddress,
  download,
  async saveToDownloads(given, content, type) {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(blobOf(content, type));
    link.download = lastPart(given);
    link.click();
    return { address: link.href, name: link.download, type };
  },
  async open({ address }) {
    window.open(address, '_blank', 'noopener');
  },
};
