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
import { toast } from '@/platform/toast';
import { thisSession } from '@/services/sessionSpan';
import { containerRef } from './container';
import { logDropped } from './logDropped';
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
  // If the user leaves during the transition, neither "didFocus" nor "didBlur" is due any more.
  const stopOpposite = screen.addListener(change === 'focus' ? 'blur' : 'focus', () => forget());
  return {
    remove() {
      stopListening();
      stopOpposite();
      forget();
    },
  };
}

/** A sign-out or a new window remounts the whole app, while screens of the old one may still wait for responses. */
function isOfRunningApp(screen: ForeignNavigation): boolean {
  let root = screen;
  for (let parent = root.getParent(); parent; parent = root.getParent()) root = parent;
  return containerRef.isReady() && containerRef.getRootState()?.key === root.getState()?.key;
}

function handleFor(screen: ForeignNavigation, first: Route<string>, stackKey: string): Navigation {
  const routes = () => screen.getState()?.routes ?? [];
  const place = () => routes().findIndex((route) => route.key === first.key);
  const params = () => ({ ...(routes()[place()] ?? first).params }) as RouteParams;
  const nameAt = (index: number) => routes()[index]?.name as RouteName | undefined;

  const isFocused = () => screen.isFocused() && isOfRunningApp(screen);
  const isRunning = () => isOfRunningApp(screen);
  const isSameSession = thisSession();
  const isClosed = () => !isRunning() || place() < 0;
  const drop = (step: string) => logDropped(first.name as RouteName, step, isClosed() ? 'closed' : 'covered');
  const when =
    <Args extends unknown[]>(mayAct: () => boolean, step: string, act: (...args: Args) => void) =>
    (...args: Args) => {
      if (mayAct()) return act(...args);
      const [target] = args;
      drop(typeof target === 'string' ? `${step} ${target}` : step);
    };

  return {
    navigate: when(isFocused, 'navigate', rootNavigation.navigate),
    push: when(isFocused, 'push', rootNavigation.push),
    replace: when(isFocused, 'replace', rootNavigation.replaceTop),
    pop: when(isFocused, 'pop', rootNavigation.popTop),
    popToTop: when(isFocused, 'popToTop', () => rootNavigation.popTop(routes().length)),
    replaceTop: when(isRunning, 'replaceTop', rootNavigation.replaceTop),
    popTop: when(isRunning, 'popTop', rootNavigation.popTop),
    goBack() {
      const { key } = screen.getState();
      if (isClosed()) return drop('goBack');
      if (place() > 0) screen.dispatch({ ...StackActions.pop(1), target: key, source: first.key });
    },
    whenFocused(step) {
      if (isFocused()) return step();
      if (isClosed()) return drop('whenFocused');
      const end = () => {
        waiting.remove();
        stopWatching();
      };
      const waiting = addListener(screen, 'willFocus', () => {
        end();
        step();
      });
      // A closed screen never gets the focus again, so the listener is removed with it.
      const stopWatching = containerRef.addListener('state', () => {
        if (!isClosed()) return;
        end();
        drop('whenFocused');
      });
    },
    // Also after Android has closed the app's window: the user reads it in the next one.
    ifAway(tell) {
      if (!isSameSession()) return;
      if (!isFocused()) return tell();
      // While the user is in another app, Android may close the window before they see this screen again.
      toast.whenBack(() => isSameSession() && !isRunning() && tell());
    },
    getParam<T>(key: string, fallback?: T) {
      const value = params()[key];
      return (value === undefined ? fallback : value) as T;
    },
    setParams: (next) => screen.setParams(next),
    isFocused,
    canGoBack: () => screen.canGoBack(),
    addListener: (event, listener) => addListener(screen, event, listener),
    get route() {
      return { name: first.name as RouteName, key: first.key, params: params() };
    },
    stackKey,
    below: (steps = 1) => nameAt(place() - steps),
    above: () => (place() >= 0 && place() === routes().length - 2 ? nameAt(place() + 1) : undefined),
  };
}

/** The navigation handle of the screen that contains the component. The same object for the life of the screen. */
export function useNavigation(): Navigation {
  const screen = useForeignNavigation<ForeignNavigation>();
  const route = useRoute();
  const stackKey = useContext(StackKeyContext);
  return useMemo(() => handleFor(screen, route, stackKey), [screen, route.key, stackKey]);
}

const NONE = {};

/** Parameters of the screen that contains the component, typed by its route: `useParams<'FUNDLIST_ROUTE'>()`. */
export function useParams<R extends RouteName = RouteName>(): RouteName extends R ? RouteParams : ParamsOf<R> {
  return (useRoute().params ?? NONE) as ReturnType<typeof useParams<R>>;
}
