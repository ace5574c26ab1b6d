import type { RouteName } from '@/names/routes';
import type { RouteParams } from './types';

/** For tests: a stack of screens by name, moved by the handle's own words. The first one is the caller's. */
export function fakeStack(first: RouteName) {
  const screens: { name: RouteName; params: RouteParams }[] = [{ name: first, params: {} }];
  const open = (name: RouteName, params: object = {}) => void screens.push({ name, params: { ...params } });
  const pop = (count = 1) => void screens.splice(-count, count);
  return {
    names: () => screens.map(({ name }) => name),
    top: () => screens.at(-1)?.params ?? {},
    navigate: open,
    push: open,
    pop,
    popTop: () => pop(),
    replaceTop(name: RouteName, params?: object) {
      pop();
      open(name, params);
    },
    above: () => screens[1]?.name,
    isFocused: () => screens.length === 1,
  };
}
