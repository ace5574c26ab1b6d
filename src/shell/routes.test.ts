import { readdirSync } from 'node:fs';
import { resolve } from 'node:path';
import { expect, test, vi } from 'vitest';
import type { RouteRow } from '@/app/navigation/types';
import type { RouteName } from '@/names/routes';
import { findRoute } from './routes';
import { stacks } from './stacks';

vi.mock('./NotLoaded', () => ({ NotLoaded: null }));
vi.mock('./ScreenWaiting', () => ({ ScreenWaiting: null }));
vi.mock('@/home/feedOfHome', () => ({ HomeFeed: null }));
vi.mock('@/ui/kit/Loader', () => ({ Loader: null }));
vi.mock('@/services/storage', () => ({ retrieveData: null }));

const inStacks = new Set<RouteName>(Object.values(stacks).flat());

test('every name in a stack has a screen', () => {
  const missing = [...inStacks].filter((name) => !findRoute(name));
  expect(missing, "Add these screens to their feature's routes.ts, which src/shell/routes.ts must import").toEqual([]);
});

test('every screen of a feature is in a stack', async () => {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith('/routes.ts') && !/^(names|shell)\//.test(file))
    .map((file) => resolve('src', file));
  const features: { routes: RouteRow[] }[] = await Promise.all(files.map((file) => import(file)));
  const screens = new Set(features.flatMap(({ routes }) => routes.map(({ name }) => name)));
  const missing = [...screens].filter((name) => !inStacks.has(name));
  expect(missing, 'Add these screens to a stack in src/shell/stacks.ts, or nothing can open them').toEqual([]);
});
