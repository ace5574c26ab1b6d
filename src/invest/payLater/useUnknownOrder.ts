import { useRef } from 'react';
import type { Outcome, PressOutcome } from '@/app/sending/onceSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import type { useOrderNews } from '../payment/useOrderNews';

export type SettledOrder = Exclude<Outcome<object>, { is: 'unknown' }>;

/**
 * An order of which nobody could tell whether it has arrived. The server is asked on for as long as the page says so, or
 * a word to whoever has left it stands, and `end` hears once what came of it.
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
