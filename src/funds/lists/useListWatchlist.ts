import { useEffect, useRef, useState } from 'react';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSignInState } from '@/funds/useSignInPrompt';
import { useWatchlist } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { ListedFund } from './listing';

const MARKED_MS = 4000;

/** Lists have the id as text, the watchlist as a number. */
const idOf = ({ productId }: ListedFund) => Number(productId);

/** The fund that was just added to the watchlist. It is marked for a few seconds. */
function useMark() {
  const [markedId, setMarkedId] = useState<string>();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const mark = (id?: string) => {
    clearTimeout(timer.current);
    setMarkedId(id);
    if (id) timer.current = setTimeout(() => setMarkedId(undefined), MARKED_MS);
  };
  return [markedId, mark] as const;
}

/** The watchlist for the rows of a list. It is queried once. A toast confirms each change and can undo it. */
export function useListWatchlist(record: (eventName: string, fund: ListedFund, extra: object) => void) {
  const theme = useTheme();
  const navigation = useNavigation();
  const user = useSignInState();
  const { add, remove, ...watchlist } = useWatchlist(user === 'signedIn' ? 'cache-and-network' : 'standby');
  const isListed = (fund: ListedFund) => watchlist.isListed(idOf(fund));
  const [markedId, mark] = useMark();

  const showToast = (fund: ListedFund, text: string, onUndo?: () => void) => {
    const recordToast = (message: string, status: string, clickedText: string) =>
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
        recordToast(reason, 'clicked', 'Undo');
      },
    });
    recordToast(text, 'hover', '');
  };
  const removeFund = async (fund: ListedFund) => {
    record(EVENT_BUTTON_CLICKED, fund, { label: 'Removed Fund' });
    const problem = await remove(idOf(fund));
    if (!problem) mark();
    showToast(fund, problem ?? 'Fund removed from watchlist');
  };
  const addFund = async (fund: ListedFund) => {
    record(EVENT_BUTTON_CLICKED, fund, { label: 'Added Fund' });
    const problem = await add(idOf(fund));
    if (problem) return showToast(fund, problem);
    mark(fund.productId);
    showToast(fund, 'Fund added to watchlist.', () => removeFund(fund));
  };
  return {
    isListed,
    markedId,
    toggle: (fund: ListedFund) => (isListed(fund) ? removeFund(fund) : addFund(fund)),
    /** A guest has no watchlist. */
    isOffered: user !== 'guest',
  };
}
