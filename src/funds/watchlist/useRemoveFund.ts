import { useRef } from 'react';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import type { FundRecord } from '@/funds/fundIndex';
import { useWatchlistChanges } from '@/funds/useWatchlist';
import { toast } from '@/platform/toast';

/** Returns a function that removes a fund from the list, and resolves to whether that has worked. */
export function useRemoveFund(funds: readonly FundRecord[], isSuggested: boolean) {
  const navigation = useNavigation();
  const { add, remove } = useWatchlistChanges();
  const isSavingSuggestions = useRef(false);
  return async ({ productId, fundName }: FundRecord): Promise<boolean> => {
    if (isSavingSuggestions.current) return false;
    // The remaining suggestions become the user's watchlist. Until they are saved, no other fund can be removed.
    isSavingSuggestions.current = isSuggested;
    const others = funds.map((fund) => fund.productId).filter((id) => id !== productId);
    const problem = await (isSuggested ? add(...others) : remove(productId));
    isSavingSuggestions.current = false;
    const showToast = (text: string) => toast.show({ text: withSubject(navigation, fundName, text) });
    if (problem) showToast(problem);
    // A message is needed only if the user has left: on this screen they see that the fund is gone.
    else navigation.ifAway(() => showToast('Fund removed from watchlist'));
    return !problem;
  };
}
