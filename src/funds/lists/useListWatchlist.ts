import { useEffect, useRef, useState } from 'react';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useWhoIsHere } from '@/funds/useSignInPrompt';
import { useWatchlist } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { ListedFund } from './listing';

const MARKED_MS = 4000;

/** The fund that was just added, for a few seconds. */
function useMark() {
  const [markedId, setMarkedId] = useState<number>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const mark = (id?: number) => {
    clearTimeout(timer.current);
    setMarkedId(id);
    if (id) timer.current = setTimeout(() => setMarkedId(undefined), MARKED_MS);
  };
  return [markedId, mark] as const;
}

/** The watchlist as the rows of a list need it: asked for once, changed from any row, told and taken back in a toast. */
export function useListWatchlist(record: (eventName: string, fund: ListedFund, extra: object) => void) {
  const theme = useTheme();
  const navigation = useNavigation();
  const user = useWhoIsHere();
  const { isListed, add, remove } = useWatchlist(user === 'signedIn' ? 'cache-and-network' : 'standby');
  const [markedId, mark] = useMark();

  const tell = (fund: ListedFund, text: string, onUndo?: () => void) => {
    const told = (message: string, status: string, clickedText: string) =>
      record(EVENT_TOAST_DISPLAYED, fund, { label: 'Pop Up', message, status, clickedText });
    toast.show({
      text: withSubject(navigation, fund.fundName, text),
      duration: 4000,
      bottomOffset: 100,
      backgroundColor: theme[Color.ConrastBG],
      buttonText: onUndo && 'Undo',
      onClose(reason) {
        if (reason !== 'user') return;
        onUndo?.();
        told(reason, 'clicked', 'Undo');
      },
    });
    told(text, 'hover', '');
  };
  const takeOff = async (fund: ListedFund) => {
    record(EVENT_BUTTON_CLICKED, fund, { label: 'Removed Fund' });
    const problem = await remove(fund.productId);
    if (!problem) mark();
    tell(fund, problem ?? 'Fund removed from watchlist');
  };
  const putOn = async (fund: ListedFund) => {
    record(EVENT_BUTTON_CLICKED, fund, { label: 'Added Fund' });
    const problem = await add(fund.productId);
    if (problem) return tell(fund, problem);
    mark(fund.productId);
    tell(fund, 'Fund added to watchlist.', () => takeOff(fund));
  };
  return {
    isListed,
    markedId,
    toggle: (fund: ListedFund) => (isListed(fund.productId) ? takeOff(fund) : putOn(fund)),
    /** A guest has no watchlist. */
    isOffered: user !== 'guest',
  };
}
