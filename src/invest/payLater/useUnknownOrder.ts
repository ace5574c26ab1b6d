import { useRef } from 'react';
import type { Outcome, PressOutcome } from '@/app/sending/onceSender';
import { useKeepChecking } from '@/app/sending/useKeepChecking';
import type { useOrderNews } from '../payment/useOrderNews';

export type KnownOrder = Exclude<Outcome<object>, { is: 'unknown' }>;

/**
 * An order of which nobody could tell whether it has arrived. The server is asked on for as long as the page says so, or
 * a word to whoever has left it stands, and `end` hears once what came of it.
 */
export function useUnknownOrder(isSaid: boolean, news: Pick<ReturnType<typeof useOrderNews>, 'tellUnknown'>) {
  const latest = useRef<() => Promise<boolean>>(undefined);
  useKeepChecking(isSaid, async () => latest.current?.());
  return (checkAgain: () => Promise<PressOutcome<object>>, end: (outcome: KnownOrder) => void): void => {
    const look = async () => {
      const outcome = await checkAgain();
      if (outcome.is === 'dropped' || outcome.is === 'unknown') return false;
      if (latest.current === look) {
        latest.current = undefined;
        end(outcome);
      }
      return true;
    };
    latest.current = look;
    news.tellUnknown(look).catch(console.debug);
  };
}
