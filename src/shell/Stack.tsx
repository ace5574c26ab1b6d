import { createStackNavigator } from '@react-navigation/stack';
import { stacksOf } from '@/app/navigation/routeRows';
import { transitions } from '@/app/navigation/transitions';
import type { StackName } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import { loadedLater } from '@/ui/kit/loadedLater';
import { ToastHost } from '@/ui/kit/ToastHost';
import { RouteScreen } from './RouteScreen';
import { firstScreens, rows } from './routes';
import { useControl } from './useControl';
import { useScreensAhead } from './useScreensAhead';

const { Navigator, Screen } = createStackNavigator();

const RatingPrompt = loadedLater(() => import('@/account/rating/RatingBottomSheet'));

/** Covered screens stay mounted at their full size, so that long lists keep their rows and scroll positions. */
const options = { headerShown: false, cardStyle: { flex: 1 }, detachPreviousScreen: false } as const;

const listeners = { transitionStart: transitions.started, transitionEnd: transitions.ended };

/** One of the stacks under the root. Screens draw their own header, and covered screens stay as they are. */
export function Stack({ name }: { name: StackName }) {
  useControl();
  useScreensAhead(name === RouteNames.APP_ROUTE);
  const shown = Object.entries(rows).filter(([, row]) => stacksOf(row).includes(name));
  return (
    <>
      <Navigator initialRouteName={firstScreens[name]} screenListeners={listeners} screenOptions={options}>
        {shown.map(([route, { initialParams }]) => (
          <Screen key={route} name={route} component={RouteScreen} initialParams={initialParams} />
        ))}
      </Navigator>
      {name === RouteNames.APP_ROUTE ? <RatingPrompt /> : null}
      {/* Here, since toasts may name investments: no stack is shown before the user has unlocked the app. */}
      <ToastHost />
    </>
  );
}
