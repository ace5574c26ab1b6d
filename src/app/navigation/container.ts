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

/** Names of each stack under the root, in the order in which they are searched. The shell hands them over. */
let neighbourStacks: Partial<Record<RouteName, readonly RouteName[]>> = {};

export function setNeighbourStacks(stacks: Partial<Record<RouteName, readonly RouteName[]>>) {
  neighbourStacks = stacks;
}

export function neighbourOwning(name: string): RouteName | undefined {
  const found = Object.entries(neighbourStacks).find(([, names]) => names?.some((own) => own === name));
  return found?.[0] as RouteName | undefined;
}

function activeChild(state: AnyState): ActiveRoute | undefined {
  return state.routes[state.index ?? state.routes.length - 1] as ActiveRoute | undefined;
}

/** The innermost route that is shown in a navigation state. */
export function getActiveRoute(state: AnyState | undefined): ActiveRoute | undefined {
  const route = state && activeChild(state);
  return route?.state ? getActiveRoute(route.state) : route;
}

/** The navigators on the way from the root to the shown screen, innermost first. */
export function activeNavigators(): NavigationState[] {
  const found: NavigationState[] = [];
  let state: AnyState | undefined = containerRef.isReady() ? containerRef.getRootState() : undefined;
  while (state && 'routeNames' in state && state.key) {
    found.unshift(state as NavigationState);
    state = activeChild(state)?.state;
  }
  return found;
}
