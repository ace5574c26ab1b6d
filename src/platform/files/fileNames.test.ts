import { expect, it } from 'vitest';
import { fromBase64, toBase64 } from './base64';
import { asFileName, freeName, lastPart } from './fileNames';

it('removes folders and forbidden characters from a name', () => {
  const names = ['../../a.pdf', 'C:\\x\\b.pdf', '..', 'x/', 'c.pdf', 'what?.pdf'];
  expect(names.map(lastPart)).toEqual(['a.pdf', 'b.pdf', 'download', 'download', 'c.pdf', 'what-.pdf']);
  expect(asFileName('PAN [front]^2.jpg')).toBe('PAN -front-2.jpg');
  expect(asFileName('Sunrise ELSS: Growth/Direct')).toBe('Sunrise ELSS- Growth-Direct');
});

it('numbers a taken name before its extension', () => {
  const taken = ['a.pdf', 'a (1).pdf', 'b'];
  const free = (name: string) => freeName(name, (candidate) => taken.includes(candidate));
  expect(['a.pdf', 'b', 'c.pdf'].map(free)).toEqual(['a (2).pdf', 'b (1)', 'c.pdf']);
});

it('reads the bytes of a data address and writes them back', () => {
  const bytes = Uint8Array.from({ length: 100_000 }, (_, index) => index % 256);
  expect(fromBase64(`data:application/octet-stream;base64,${toBase64(bytes)}`)).toEqual(bytes);
});
