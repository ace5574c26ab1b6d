import { useRef } from 'react';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FundRecord } from '@/funds/fundIndex';
import { useWatchlistChanges } from '@/funds/useWatchlist';
import { toast } from '@/platform/toast';

/** Takes a fund off the list that is shown, and tells whether it is gone. */
export function useTakeOff(funds: readonly FundRecord[], isSuggested: boolean) {
  const navigation = useNavigation();
  const { add, remove } = useWatchlistChanges();
  const isAdopting = useRef(false);
  return async ({ productId, fundName }: FundRecord): Promise<boolean> => {
    if (isAdopting.current) return false;
    // The suggestions that are left become the user's own list; until then no other can go.
    isAdopting.current = isSuggested;
    const others = funds.map((fund) => fund.productId).filter((id) => id !== productId);
    const problem = await (isSuggested ? add(...others) : remove(productId));
    isAdopting.current = false;
    const tell = (text: string) => toast.show({ text: withSubject(navigation, fundName, text) });
    if (problem) tell(problem);
    // Who is still here sees it go.
    else navigation.ifAway(() => tell('Fund removed from watchlist'));
    return !problem;
  };
}
