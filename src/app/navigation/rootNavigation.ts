import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';
import { type RouteName, RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';
import { activeNavigators, containerRef, getActiveRoute, neighbourOwning } from './container';
import type { RootNavigation, RouteParams } from './types';

const holds = (navigator: NavigationState, name: string) => navigator.routeNames.includes(name);

/** There is one of each, which takes other parameters to show another of its parts. */
const PLACES: readonly RouteName[] = [RouteNames.MAIN_ROUTE, RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE];

/** Whether a screen that is open under this name is about something else: another folio, another SIP. */
function isAboutAnother(name: RouteName, open: object | undefined, asked: object | undefined): boolean {
  if (!open || !asked || PLACES.includes(name)) return false;
  const known = new Map(Object.entries(open));
  return Object.entries(asked).some(
    ([key, value]) => known.get(key) !== undefined && JSON.stringify(value) !== JSON.stringify(known.get(key)),
  );
}

function openElsewhere(name: RouteName, params?: object) {
  const owner = neighbourOwning(name);
  if (!owner) {
    const unknown = new Error(`No screen is registered under the name "${name}".`);
    console.warn(unknown.message);
    return logError(unknown);
  }
  // `initial: false` puts the stack's first screen below, so that there is a way back.
  containerRef.dispatch(CommonActions.navigate(owner, { screen: name, params, initial: false }));
}

function innermostStack(): NavigationState | undefined {
  return activeNavigators().find((navigator) => navigator.type === 'stack');
}

interface WholeApp extends RootNavigation {
  /** The screen that the user sees. */
  current(): { name: RouteName; key: string; params: RouteParams } | undefined;
}

export const rootNavigation: WholeApp = {
  navigate(name: RouteName, params?: object) {
    const target = activeNavigators().find((navigator) => holds(navigator, name));
    if (!target) return openElsewhere(name, params);
    const open = target.routes.findLast((route) => route.name === name);
    if (target.type === 'stack' && isAboutAnother(name, open?.params, params)) {
      return containerRef.dispatch({ ...StackActions.push(name, params), target: target.key });
    }
    containerRef.dispatch({
      ...CommonActions.navigate(name, params, { merge: true, pop: true }),
      target: target.key,
    });
  },

  push(name: RouteName, params?: object) {
    const stack = innermostStack();
    if (!stack || !holds(stack, name)) return rootNavigation.navigate(name, params);
    containerRef.dispatch({ ...StackActions.push(name, params), target: stack.key });
  },

  replaceTop(name: RouteName, params?: object) {
    const stack = innermostStack();
    if (!stack || !holds(stack, name)) return rootNavigation.navigate(name, params);
    containerRef.dispatch({
      ...StackActions.replace(name, params),
      target: stack.key,
      source: stack.routes[stack.index]?.key,
    });
  },

  popTop(count = 1) {
    const stack = innermostStack();
    if (stack && stack.index > 0) containerRef.dispatch({ ...StackActions.pop(count), target: stack.key });
  },

  current() {
    const route = getActiveRoute(containerRef.isReady() ? containerRef.getRootState() : undefined);
    return route && { name: route.name as RouteName, key: route.key, params: (route.params ?? {}) as RouteParams };
  },
};
