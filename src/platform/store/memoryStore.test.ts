import { describe, expect, it, vi } from 'vitest';
import { memoryStore } from './memoryStore';
import { parseStored } from './parseStored';

it('resolves a write only once it is saved, and combines the writes that arrive meanwhile', async () => {
  const saved: Record<string, string>[] = [];
  const finish: (() => void)[] = [];
  const store = memoryStore({
    load: async () => ({}),
    erase: async () => undefined,
    save: (record) => {
      saved.push(record);
      return new Promise((resolve) => finish.push(resolve));
    },
  });
  const done: string[] = [];
  const write = (name: string) => store.set(name, 'x').then(() => done.push(name));
  const turn = () => new Promise((resolve) => setTimeout(resolve, 0));

  const first = write('a');
  await turn();
  const others = [write('b'), write('c')];
  await turn();
  expect([saved, done]).toEqual([[{ a: 'x' }], []]);
  finish[0]?.();
  await first;
  await turn();
  expect([saved[1], done]).toEqual([{ a: 'x', b: 'x', c: 'x' }, ['a']]);
  finish[1]?.();
  await Promise.all(others);
  expect(saved).toHaveLength(2);
});

describe('on a device that refuses writes', () => {
  const device = { record: {} as Record<string, string>, refusals: 0 };
  const restarted = () =>
    memoryStore({
      load: async () => device.record,
      save: async (record) => {
        if (device.refusals-- > 0) throw new Error('The disk is full');
        device.record = record;
      },
      erase: async () => {
        device.record = {};
      },
    });

  it('keeps a refused value in memory, and saves it with the next write', async () => {
    const store = restarted();
    device.refusals = 1;
    await store.set('a', 'x');
    expect([await store.get('a'), device.record]).toEqual(['x', {}]);
    await store.set('b', 'x');
    expect(device.record).toEqual({ a: 'x', b: 'x' });
  });

  it('saves a refused value once there is room, without another change', async () => {
    vi.useFakeTimers();
    device.record = {};
    device.refusals = 2;
    await restarted().set('session', 'x');
    await vi.advanceTimersByTimeAsync(120_000);
    vi.useRealTimers();
    expect(device.record).toEqual({ session: 'x' });
  });

  it.each([
    [1, { kept: 'x' }],
    [2, {}],
  ])('erases even after %i refused writes', async (refusals, left) => {
    device.record = { kept: 'x', session: 'x' };
    device.refusals = refusals;
    await restarted().eraseExcept(['kept']);
    expect(device.record).toEqual(left);
  });
});

it.each([null, '', '{"a":', 'null', '"a"', '{"a":1}'])('reads %j as an empty list, since it is none', (text) => {
  expect(parseStored(text, [])).toEqual([]);
});
