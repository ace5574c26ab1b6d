import {
  createNavigationContainerRef,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  type Route,
} from '@react-navigation/native';

type AnyState = NavigationState | PartialState<NavigationState>;
export type ActiveRoute = Route<string> & { state?: AnyState };

export const containerRef = createNavigationContainerRef<ParamListBase>();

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
