import { expect, it, vi } from 'vitest';
import { sealingKey } from './sealingKey';

const damaged = async () => {
  throw new Error('not a key');
};

it.each([
  ['missing', async () => null],
  ['damaged', damaged],
])('takes one new key in the place of a %s one, and only when something is to be sealed', async (_, read) => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const make = vi.fn(async () => 'new');
  const key = sealingKey<string>({ read, make });
  expect(await key.forDecryption()).toBeNull();
  expect(make).not.toHaveBeenCalled();
  expect(await Promise.all([key.forEncryption(), key.forEncryption()])).toEqual(['new', 'new']);
  expect(await key.forDecryption()).toBe('new');
  expect(make).toHaveBeenCalledOnce();
});

it('keeps a sound key, though the device gives it out only when asked a third time', async () => {
  const read = vi
    .fn(async () => 'old')
    .mockImplementationOnce(damaged)
    .mockImplementationOnce(damaged);
  const key = sealingKey({ read, make: async () => 'new' });
  expect([await key.forDecryption(), await key.forEncryption()]).toEqual(['old', 'old']);
});
