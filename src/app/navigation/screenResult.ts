import type { RouteName } from '@/names/routes';
import type { EventBus } from '@/services/eventBus';
import type { Navigation } from './types';

/**
 * Passes on the result of a screen that the caller has opened. Every screen in the stack that waits for such a result
 * hears the event, so it counts only for the screen directly below the one that publishes it. Returns the unsubscriber.
 */
export const onScreenResult = <T>(
  navigation: Pick<Navigation, 'above'>,
  bus: EventBus<T>,
  route: RouteName,
  onResult: (result: T) => void,
) =>
  bus.onChanged((result) => {
    if (navigation.above() === route) onResult(result);
  });
