import { pause } from '@/services/sessionSpan';
import type { OnceRequest } from './onceRequest';
import type { PressOutcome } from './outcome';
import { sendOnce } from './sendOnce';

/** "refreshing": the request has ended, and the list that shows it is read again. */
export type OnceStage = 'idle' | 'sending' | 'checking' | 'refreshing';

interface Screen<Args> {
  onStage: (stage: OnceStage, args?: Args) => void;
  isFocused: () => boolean;
  refetch: () => void;
}

/** `useSendOnce` without React: sends one press of a screen at a time, after which the screen shows what holds now. */
export function screenSender<T extends object, Args extends unknown[]>(
  requestFor: (...args: Args) => OnceRequest<T>,
  { onStage, isFocused, refetch }: Screen<Args>,
) {
  let isBusy = false;
  const end = () => {
    isBusy = false;
    onStage('idle');
  };
  return async (...args: Args): Promise<PressOutcome<T>> => {
    if (isBusy) return { is: 'dropped' };
    isBusy = true;
    const request = requestFor(...args);
    const outcome = await sendOnce<T>({
      ...request,
      // The screen may show something else by then.
      onKnown: request.onKnown && ((known) => requestFor(...args).onKnown?.(known)),
      onStage: (stage) => onStage(stage, args),
      isFocused,
    });
    if (outcome.is !== 'refused' && request.refresh) {
      onStage('refreshing', args);
      // Apollo passes no cache write to a query that is being read: what `updateCache` wrote has to reach the list before.
      pause(0).then(request.refresh).then(end, end);
      return outcome;
    }
    end();
    // Another device may have changed what the screen shows.
    if (outcome.is === 'refused' && !outcome.isOffline) refetch();
    return outcome;
  };
}
