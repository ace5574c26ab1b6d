import { expect, it, vi } from 'vitest';
import { sealingKey } from './sealingKey';

const damaged = async () => {
  throw new Error('not a key');
};

it.each([
  ['missing', async () => null],
  ['damaged', damaged],
])('replaces a %s key by one new key, and only for a write', async (_, read) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const make = vi.fn(async () => 'new');
  const key = sealingKey<string>({ read, make });
  expect(await key.forDecryption()).toBeNull();
  expect(make).not.toHaveBeenCalled();
  expect(await Promise.all([key.forEncryption(), key.forEncryption()])).toEqual(['new', 'new']);
  expect(await key.forDecryption()).toBe('new');
  expect(make).toHaveBeenCalledOnce();
});

it('keeps a key that the device returns only at the third attempt', async () => {
  const read = vi
    .fn(async () => 'old')
    .mockImplementationOnce(damaged)
    .mockImplementationOnce(damaged);
  const key = sealingKey({ read, make: async () => 'new' });
  expect([await key.forDecryption(), await key.forEncryption()]).toEqual(['old', 'old']);
});

it('replaces no key that could not be read at the start, but can be now', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const read = vi.fn(damaged as () => Promise<string>);
  const key = sealingKey({ read, make: async () => 'new' });
  expect(await key.forDecryption()).toBeNull();
  read.mockResolvedValue('old');
  expect([await key.forEncryption(), await key.forDecryption()]).toEqual(['old', 'old']);
});
