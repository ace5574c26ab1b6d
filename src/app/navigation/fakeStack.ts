import type { RouteName } from '@/names/routes';
import type { RouteParams } from './types';

/** For tests: a stack of screen names, and the navigation handle of its first screen. */
export function fakeStack(first: RouteName) {
  const caller = { name: first, params: {} as RouteParams };
  const screens = [caller];
  const open = (name: RouteName, params: object = {}) => void screens.push({ name, params: { ...params } });
  const popTop = (count = 1) => void screens.splice(-count, count);
  const replaceTop = (name: RouteName, params?: object) => {
    popTop();
    open(name, params);
  };
  const isFocused = () => screens.at(-1) === caller;
  const own =
    <Args extends unknown[]>(act: (...args: Args) => void) =>
    (...args: Args) => {
      if (isFocused()) act(...args);
    };
  return {
    names: () => screens.map(({ name }) => name),
    top: () => screens.at(-1)?.params ?? {},
    open,
    navigate: own(open),
    push: own(open),
    replace: own(replaceTop),
    pop: own(popTop),
    popTop,
    replaceTop,
    above: () => (screens.at(-2) === caller ? screens.at(-1)?.name : undefined),
    isFocused,
  };
}
