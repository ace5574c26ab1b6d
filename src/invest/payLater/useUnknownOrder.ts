import { useRef } from 'react';
import type { Outcome, PressOutcome } from '@/app/sending/onceSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import type { useOrderNews } from '../payment/useOrderNews';

export type SettledOrder = Exclude<Outcome<object>, { is: 'unknown' }>;

/**
 * For an order that may or may not have reached the server. The server is asked again for as long as the page says so,
 * or a toast tells a user who has left. `end` is called once with the outcome.
 */
export function useUnknownOrder(isShown: boolean, news: Pick<ReturnType<typeof useOrderNews>, 'tellUnknown'>) {
  const latest = useRef<() => Promise<boolean>>(undefined);
  useKeepChecking(isShown, async () => latest.current?.());
  return (checkAgain: () => Promise<PressOutcome<object>>, end: (outcome: SettledOrder) => void): void => {
    const check = async () => {
      const outcome = await checkAgain();
      if (outcome.is === 'dropped' || outcome.is === 'unknown') return false;
      if (latest.current === check) {
        latest.current = undefined;
        end(outcome);
      }
      return true;
    };
    latest.current = check;
    news.tellUnknown(check).catch(console.debug);
  };
}
