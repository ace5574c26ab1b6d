import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { createSeenBatches, createSeenItems, type SeenBatch } from './seenItems';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

it('reports an item once its middle was in the window, and once only', () => {
  const seen: string[] = [];
  const items = createSeenItems<string>((item) => seen.push(item));
  for (const [index, name] of ['a', 'b', 'c', 'd'].entries()) items.setLayout(name, name, index * 100, 100);
  items.check({ offset: 0, window: 150 });
  expect(seen).toEqual(['a']);
  items.check({ offset: 101, window: 200 }, (item) => item !== 'b');
  items.check({ offset: 101, window: 200 });
  expect(seen).toEqual(['a', 'c', 'b']);
  items.setLayout('a', 'a', 0, 100);
  items.check({ offset: 0, window: 150 });
  expect(seen.slice(3)).toEqual(['a']);
});

it('reports the items that always count as seen, wherever they are', () => {
  const seen: number[] = [];
  const items = createSeenItems<number>(
    (item) => seen.push(item),
    (item) => item < 2,
  );
  for (const index of [0, 1, 2]) items.setLayout(String(index), index, index * 500, 500);
  items.check({ offset: 0, window: 300 });
  expect(seen).toEqual([0, 1]);
});

it('joins what is seen within a second', () => {
  const batches: SeenBatch[] = [];
  const add = createSeenBatches((batch) => batches.push(batch));
  add({ id: '1', title: 'Gold', line: 2 });
  vi.advanceTimersByTime(300);
  add({ id: '2', title: 'Banks', line: 0 });
  vi.advanceTimersByTime(700);
  expect(batches).toEqual([{ id: '1, 2', name: 'Gold, Banks', line: 2 }]);
  add({ id: '3', title: null, line: 1 });
  vi.advanceTimersByTime(1000);
  expect(batches[1]).toEqual({ id: '3', name: '', line: 1 });
});
