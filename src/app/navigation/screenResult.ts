import type { RouteName } from '@/names/routes';
import type { EventBus } from '@/services/eventBus';
import type { Navigation } from './types';

/**
 * A screen that publishes a result tells everybody who listens. This hands it on only while that screen is on top and
 * directly above the caller's, who has opened it and waits: further down another one may wait for one of its own.
 * Returns the function that ends the listening.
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
