import {
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  type Route,
} from '@react-navigation/native';
import type { RouteName } from '@/names/routes';

type AnyState = NavigationState | PartialState<NavigationState>;
export type ActiveRoute = Route<string> & { state?: AnyState };

export const containerRef = createNavigationContainerRef<ParamListBase>();

/** The screens of each stack under the root, in the order in which the stacks are searched. Set by the shell. */
let rootStacks: Partial<Record<RouteName, readonly RouteName[]>> = {};

export function setRootStacks(stacks: Partial<Record<RouteName, readonly RouteName[]>>) {
  rootStacks = stacks;
}

export function stackWithRoute(name: string): RouteName | undefined {
  const found = Object.entries(rootStacks).find(([, names]) => names?.some((own) => own === name));
  return found?.[0] as RouteName | undefined;
}

function activeChild(state: AnyState): ActiveRoute | undefined {
  return state.routes[state.index ?? state.routes.length - 1] as ActiveRoute | undefined;
}

/** The route of the visible screen. */
export function getActiveRoute(state: AnyState | undefined): ActiveRoute | undefined {
  const route = state && activeChild(state);
  return route?.state ? getActiveRoute(route.state) : route;
}

/** The navigators that contain the visible screen, innermost first. */
export function activeNavigators(): NavigationState[] {
  const found: NavigationState[] = [];
  let state: AnyState | undefined = containerRef.isReady() ? containerRef.getRootState() : undefined;
  while (state && 'routeNames' in state && state.key) {
    found.unshift(state as NavigationState);
    state = activeChild(state)?.state;
  }
  return found;
}
