import { expect, test, vi } from 'vitest';
import { findRoute } from './routes';
import { type StackName, stacks } from './stacks';

vi.mock('./NotLoaded', () => ({ NotLoaded: null }));
vi.mock('./ScreenWaiting', () => ({ ScreenWaiting: null }));
vi.mock('@/home/feedOfHome', () => ({ HomeFeed: null }));
vi.mock('@/ui/kit/Loader', () => ({ Loader: null }));
vi.mock('@/services/storage', () => ({ retrieveData: null }));

test('every name of a stack has a screen', () => {
  const without = (Object.keys(stacks) as StackName[]).flatMap((stack) =>
    stacks[stack].filter((name) => !findRoute(name)),
  );
  expect(without).toEqual([]);
});
