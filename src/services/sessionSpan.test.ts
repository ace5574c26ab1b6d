import { expect, it, vi } from 'vitest';
import { endSession, whenSessionEnds } from './sessionSpan';

it('clears what other modules keep of the user, although one of them fails', () => {
  const clear = vi.fn();
  whenSessionEnds(() => {
    throw new Error('Broken');
  });
  whenSessionEnds(clear);
  endSession();
  expect(clear).toHaveBeenCalledOnce();
});
