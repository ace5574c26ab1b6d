import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type ParamListBase,
  TabRouter,
  type TabRouterOptions,
  useNavigationBuilder,
} from '@react-navigation/native';
import { StackKeyContext } from '@/app/navigation/stackKey';

type Options = TabRouterOptions;

/** A route that is left loses its stack and its parameters, so that it starts afresh the next time. */
function SwitchRouter(options: Options): ReturnType<typeof TabRouter> {
  const router = TabRouter({ ...options, backBehavior: 'none' });
  return {
    ...router,
    getStateForAction(state, action, config) {
      const next = router.getStateForAction(state, action, config);
      if (!next || next.index === undefined || next.index === state.index) return next;
      const shown = next.index;
      const routes = next.routes.map((route, index) =>
        index === shown ? route : { key: route.key, name: route.name },
      );
      return { ...next, routes } as typeof next;
    },
  };
}

type Props = DefaultNavigatorOptions<
  ParamListBase,
  string | undefined,
  ReturnType<ReturnType<typeof TabRouter>['getInitialState']>,
  object,
  Record<never, never>,
  unknown
> &
  Options;

/** Renders one of its routes at a time; leaving a route unmounts everything in it. */
function SwitchNavigator(props: Props) {
  const { state, descriptors, NavigationContent } = useNavigationBuilder(SwitchRouter, props);
  const route = state.routes[state.index];
  return (
    <NavigationContent>
      {route && (
        <StackKeyContext key={route.key} value={route.name}>
          {descriptors[route.key]?.render()}
        </StackKeyContext>
      )}
    </NavigationContent>
  );
}

export const createSwitchNavigator = createNavigatorFactory(SwitchNavigator);
