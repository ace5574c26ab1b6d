import { PDFDocument } from '@cantoo/pdf-lib';
import { expect, it, vi } from 'vitest';
import { canOpenPdf } from './canOpenPdf';

const picked = vi.hoisted(() => ({ bytes: new Uint8Array() as Uint8Array }));
vi.mock('@/platform/files', () => ({ files: { read: async () => picked.bytes } }));

async function pdf(passwords?: { userPassword?: string; ownerPassword: string }): Promise<Uint8Array> {
  const document = await PDFDocument.create();
  document.addPage();
  if (passwords) document.encrypt(passwords);
  return document.save();
}

it.each([
  ['a plain file', () => pdf(), '', 'opens'],
  ['a plain file with a needless password', () => pdf(), 'ABCPE1234F', 'opens'],
  ['a file that may not be changed', () => pdf({ ownerPassword: 'owner' }), 'ABCPE1234F', 'opens'],
  ['a locked file', () => pdf({ userPassword: 'ABCPE1234F', ownerPassword: 'owner' }), '', 'password'],
  ['a wrong password', () => pdf({ userPassword: 'ABCPE1234F', ownerPassword: 'owner' }), 'abcpe1234f', 'password'],
  ['the right password', () => pdf({ userPassword: 'ABCPE1234F', ownerPassword: 'owner' }), 'ABCPE1234F', 'opens'],
  ['a picture in disguise', async () => new TextEncoder().encode('\x89PNG\r\n'), 'ABCPE1234F', 'broken'],
  ['an empty file', async () => new Uint8Array(), '', 'broken'],
])('%s', async (_file, make, password, state) => {
  picked.bytes = await make();
  expect(await canOpenPdf({ uri: 'picked' }, password)).toBe(state);
});
