import { describe, expect, it, vi } from 'vitest';
import { memoryStore } from './memoryStore';
import { parseRecord } from './parseRecord';

it('answers a write only when the device holds it, and gathers the writes that come meanwhile', async () => {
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

  it('goes on with what is new, and the next write takes it along', async () => {
    const store = restarted();
    device.refusals = 1;
    await store.set('a', 'x');
    expect([await store.get('a'), device.record]).toEqual(['x', {}]);
    await store.set('b', 'x');
    expect(device.record).toEqual({ a: 'x', b: 'x' });
  });

  it('writes what it refused once there is room, though nothing more changes', async () => {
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
  ])('erases all the same after %i refused writes', async (refusals, left) => {
    device.record = { kept: 'x', session: 'x' };
    device.refusals = refusals;
    await restarted().eraseExcept(['kept']);
    expect(device.record).toEqual(left);
  });
});

it('starts empty from a damaged text', () => {
  expect(parseRecord('{"a":')).toEqual({});
});
