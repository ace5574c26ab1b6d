import {
  type NavigationProp,
  type ParamListBase,
  type Route,
  StackActions,
  useNavigation as useForeignNavigation,
  useRoute,
} from '@react-navigation/native';
import { useContext, useMemo } from 'react';
import type { RouteName } from '@/names/routes';
import { rootNavigation } from './rootNavigation';
import { StackKeyContext } from './stackKey';
import { afterTransition } from './transitions';
import type { FocusEvent, Navigation, ParamsOf, RouteParams } from './types';

type ForeignNavigation = NavigationProp<ParamListBase>;

function addListener(screen: ForeignNavigation, event: FocusEvent, listener: () => void) {
  const change = event.endsWith('Focus') ? 'focus' : 'blur';
  const settled = event.startsWith('did');
  let forget = () => {};
  const stopListening = screen.addListener(change, () => {
    forget();
    if (settled) forget = afterTransition(listener);
    else listener();
  });
  // A screen that is left before it came to rest never had the focus, and the other way round.
  const stopOpposite = screen.addListener(change === 'focus' ? 'blur' : 'focus', () => forget());
  return {
    remove() {
      stopListening();
      stopOpposite();
      forget();
    },
  };
}

function handleFor(screen: ForeignNavigation, first: Route<string>, stackKey: RouteName): Navigation {
  const routes = () => screen.getState()?.routes ?? [];
  const place = () => routes().findIndex((route) => route.key === first.key);
  const params = () => ({ ...(routes()[place()] ?? first).params }) as RouteParams;
  const nameAt = (index: number) => routes()[index]?.name as RouteName | undefined;

  return {
    navigate: rootNavigation.navigate,
    push: rootNavigation.push,
    replaceTop: rootNavigation.replaceTop,
    popTop: rootNavigation.popTop,
    replace(name: RouteName, next?: object) {
      const { type, routeNames, key } = screen.getState();
      if (type !== 'stack' || !routeNames.includes(name)) return rootNavigation.navigate(name, next);
      screen.dispatch({ ...StackActions.replace(name, next), target: key, source: first.key });
    },
    goBack() {
      if (place() > 0) screen.dispatch(StackActions.pop(routes().length - place()));
    },
    pop(count = 1) {
      if (routes().length > 1) screen.dispatch(StackActions.pop(count));
    },
    popToTop() {
      if (routes().length > 1) screen.dispatch(StackActions.popToTop());
    },
    getParam<T>(key: string, fallback?: T) {
      const value = params()[key];
      return (value === undefined ? fallback : value) as T;
    },
    setParams: (next) => screen.setParams(next),
    isFocused: () => screen.isFocused(),
    canGoBack: () => screen.canGoBack(),
    addListener: (event, listener) => addListener(screen, event, listener),
    get route() {
      return { name: first.name as RouteName, key: first.key, params: params() };
    },
    stackKey,
    below: () => nameAt(place() - 1),
    above: () => (place() < 0 ? undefined : nameAt(place() + 1)),
  };
}

/** The handle of the screen around the caller. It stays the same object for as long as the screen lives. */
export function useNavigation(): Navigation {
  const screen = useForeignNavigation<ForeignNavigation>();
  const route = useRoute();
  const stackKey = useContext(StackKeyContext);
  return useMemo(() => handleFor(screen, route, stackKey), [screen, route.key, stackKey]);
}

const NONE = {};

/** Parameters of the screen around the caller, by its route: `useParams<'FUNDLIST_ROUTE'>()`. A change redraws it. */
export function useParams<R extends RouteName = RouteName>(): RouteName extends R ? RouteParams : ParamsOf<R> {
  return (useRoute().params ?? NONE) as ReturnType<typeof useParams<R>>;
}
