import { expect, it } from 'vitest';
import { memoryStore } from './memoryStore';
import { parseRecord } from './parseRecord';

it('answers a write only when the device holds it, and gathers the writes that come meanwhile', async () => {
  const saved: Record<string, string>[] = [];
  const finish: (() => void)[] = [];
  const store = memoryStore({
    load: async () => ({}),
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

it('tells the caller of a failed write, and the next write works again', async () => {
  let fails = true;
  const store = memoryStore({
    load: async () => ({}),
    save: async () => {
      if (fails) throw new Error('The disk is full');
    },
  });
  await expect(store.set('a', 'x')).rejects.toThrow('The disk is full');
  fails = false;
  await store.set('b', 'x');
});

it('starts empty from a damaged text', () => {
  expect(parseRecord('{"a":')).toEqual({});
});
