import { useState } from 'react';
import { useRefetchScreen } from '@/api/onReturn';
import { useNavigation } from '../navigation/useNavigation';
import { useIsMounted } from '../useIsMounted';
import { useStableCallback } from '../useStableCallback';
import type { OnceRequest } from './onceRequest';
import { type OnceStage, screenSender } from './screenSender';

/**
 * For a request that changes something at the server and must happen once: an order, a sale, a new account. `requestFor`
 * describes it, from what the press passes to `send`. The request keeps the values that the screen had then; only
 * `onKnown` sees the current ones. While a press is running, the screen ignores others. `running` holds its arguments, so
 * that a list can mark its row and disable the others. If the user opens the screen anew and presses there, that request
 * takes its turn (`inTurn`).
 *
 * If the answer gets lost, the server is asked for the result, which may take a minute (`stage` is "checking"). Let the
 * user leave meanwhile, and tell them the outcome by `navigation.ifAway`. After a refusal the screen reads its queries
 * again, since another device may have changed what it shows.
 */
export function useSendOnce<T extends object, Args extends unknown[]>(requestFor: (...args: Args) => OnceRequest<T>) {
  const [{ stage, running }, setState] = useState<{ stage: OnceStage; running?: Args }>({ stage: 'idle' });
  const latest = useStableCallback(requestFor);
  const isMounted = useIsMounted();
  const { isFocused } = useNavigation();
  const refetch = useRefetchScreen();
  const [send] = useState(() =>
    screenSender(latest, {
      onStage: (next, args) => isMounted.current && setState({ stage: next, running: args }),
      isFocused,
      refetch,
    }),
  );
  return { stage, running, isBusy: stage !== 'idle', send };
}
