import { useEffect, useRef } from 'react';
import type { RouteName } from '@/names/routes';
import type { EventBus } from '@/services/eventBus';
import { onScreenResult } from './screenResult';
import { useNavigation } from './useNavigation';

/**
 * Receives the result of a screen that this one has opened: `useScreenResult(PennyDropResponseEvent,
 * RouteNames.BANK_DETAILS_VERIFICATION_ROUTE, onResult)`. `onResult` closes that screen or opens the next one.
 */
export function useScreenResult<T>(bus: EventBus<T>, route: RouteName, onResult: (result: T) => void): void {
  const navigation = useNavigation();
  const latest = useRef(onResult);
  latest.current = onResult;
  useEffect(() => onScreenResult(navigation, bus, route, (result) => latest.current(result)), [bus, navigation, route]);
}
