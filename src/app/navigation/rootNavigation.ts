import { CommonActions, type NavigationState, StackActions } from '@react-navigation/native';
import { type RouteName, RouteNames } from '@/names/routes';
import { logError } from '@/services/errors';
import { activeNavigators, containerRef, getActiveRoute } from './container';
import { isHalfFilled } from './halfFilled';
import { routeRows, stacksOf } from './routeRows';
import type { RootNavigation, RouteParams } from './types';

const hasRoute = (navigator: NavigationState, name: string) => navigator.routeNames.includes(name);

/** Screens that are open at most once. Other parameters select another of their tabs. */
export const SINGLE_SCREENS: readonly RouteName[] = [RouteNames.MAIN_ROUTE, RouteNames.VIRTUAL_PORTFOLIO_LANDING_ROUTE];

/** Whether the open screen shows another record than the requested one, such as another folio or SIP. */
function showsAnotherRecord(open: object | undefined, requested: object | undefined): boolean {
  if (!open || !requested) return false;
  const params = new Map(Object.entries(open));
  return Object.entries(requested).some(
    ([key, value]) => params.get(key) !== undefined && JSON.stringify(value) !== JSON.stringify(params.get(key)),
  );
}

/**
 * Whether to go back to the open screen of this name instead of stacking a new one. Only if it is the visible one or
 * the one directly below, so that nothing but the visible screen closes, and only if no form was begun there.
 */
function mayGoBackTo({ routes, index }: NavigationState, name: RouteName, params: object | undefined): boolean {
  if (SINGLE_SCREENS.includes(name)) return true;
  const place = routes.findLastIndex((route) => route.name === name);
  const top = routes[index];
  if (place < index - 1 || (place < index && top && isHalfFilled(top.key))) return false;
  return !showsAnotherRecord(routes[place]?.params, params);
}

function openElsewhere(name: RouteName, params?: object) {
  const row = routeRows.get(name);
  if (!row) {
    const unknown = new Error(`No screen is registered under the name "${name}".`);
    console.warn(unknown.message);
    return logError(unknown);
  }
  // `initial: false` puts the stack's first screen below, so that there is a way back.
  containerRef.dispatch(CommonActions.navigate(stacksOf(row)[0], { screen: name, params, initial: false }));
}

function innermostStack(): NavigationState | undefined {
  return activeNavigators().find((navigator) => navigator.type === 'stack');
}

interface WholeApp extends RootNavigation {
  /** The visible screen. */
  current(): { name: RouteName; key: string; params: RouteParams } | undefined;
}

export const rootNavigation: WholeApp = {
  navigate(name: RouteName, params?: object) {
    const target = activeNavigators().find((navigator) => hasRoute(navigator, name));
    if (!target) return openElsewhere(name, params);
    if (target.type === 'stack' && !mayGoBackTo(target, name, params)) {
      return containerRef.dispatch({ ...StackActions.push(name, params), target: target.key });
    }
    containerRef.dispatch({
      ...CommonActions.navigate(name, params, { merge: true, pop: true }),
      target: target.key,
    });
  },

  push(name: RouteName, params?: object) {
    const stack = innermostStack();
    if (!stack || !hasRoute(stack, name)) return rootNavigation.navigate(name, params);
    containerRef.dispatch({ ...StackActions.push(name, params), target: stack.key });
  },

  replaceTop(name: RouteName, params?: object) {
    const stack = innermostStack();
    if (!stack || !hasRoute(stack, name)) return rootNavigation.navigate(name, params);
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
