import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';
import { type RouteName, RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';
import { activeNavigators, containerRef, getActiveRoute, neighbourOwning } from './container';
import { isHalfFilled } from './halfFilled';
import type { RootNavigation, RouteParams } from './types';

const holds = (navigator: NavigationState, name: string) => navigator.routeNames.includes(name);

/** There is one of each, which takes other parameters to show another of its parts. */
export const PLACES: readonly RouteName[] = [RouteNames.MAIN_ROUTE, RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE];

/** Whether a screen that is open under this name is about something else: another folio, another SIP. */
function isAboutAnother(open: object | undefined, asked: object | undefined): boolean {
  if (!open || !asked) return false;
  const known = new Map(Object.entries(open));
  return Object.entries(asked).some(
    ([key, value]) => known.get(key) !== undefined && JSON.stringify(value) !== JSON.stringify(known.get(key)),
  );
}

/**
 * Whether a screen that is open under this name is the one to go to: that closes nothing but the screen on top, and not
 * that either once something was typed there. What lies further down stays there, with all that lies above it.
 */
function isAtHand({ routes, index }: NavigationState, name: RouteName, params: object | undefined): boolean {
  if (PLACES.includes(name)) return true;
  const place = routes.findLastIndex((route) => route.name === name);
  const top = routes[index];
  if (place < index - 1 || (place < index && top && isHalfFilled(top.key))) return false;
  return !isAboutAnother(routes[place]?.params, params);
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
    if (target.type === 'stack' && !isAtHand(target, name, params)) {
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
