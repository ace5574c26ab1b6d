import { expect, it } from 'vitest';
import { endSession } from '@/services/sessionSpan';
import { oneAtATime } from './oneAtATime';

it('starts a step once the one before has ended, even if that failed, and does not wait for an ended session', async () => {
  const done: string[] = [];
  let fail = () => {};
  const first = oneAtATime('user', () => new Promise<void>((_, reject) => (fail = () => reject(new Error('lost')))));
  const second = oneAtATime('user', async () => done.push('second'));
  await oneAtATime('rating', async () => done.push('another record'));
  expect(done).toEqual(['another record']);
  fail();
  await expect(first).rejects.toThrow('lost');
  await second;
  expect(done).toEqual(['another record', 'second']);

  void oneAtATime('user', () => new Promise(() => {}));
  endSession();
  await oneAtATime('user', async () => done.push('next user'));
  expect(done.at(-1)).toBe('next user');
});
