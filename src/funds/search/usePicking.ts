import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { CART_IS_FULL, isSameId, MAX_COMPARED, readCart, withPicked, writeCart } from '@/funds/compare/compareList';
import { useWatchlist } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { FundCompareModes, FundSearchModes } from '@/names/enums';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { FoundFund } from './FundRows';
import type { SearchRouteParams } from './searchParams';

/** What a tap on a found fund does if the user is picking funds for the watchlist or a comparison. */
export function usePicking(params: SearchRouteParams, mode: FundSearchModes) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { add, isOwn } = useWatchlist('cache-only');
  const [isAdding, setAdding] = useState(false);
  const { existingCompareFunds = [], fundIdToModify, compareMode, isAddToWatchList, fundsToAdd = [] } = params;
  const { onCompared = writeCart } = params;

  const showToast = (text: string, duration = 4000) =>
    toast.show({ text, duration, bottomOffset: 130, backgroundColor: theme[Color.ConrastBG] });
  const watch = async (...productIds: number[]) => {
    if (isAdding) return;
    setAdding(true);
    // The suggestions are added only if the user still has no watchlist: they may have created one meanwhile.
    const suggested = isOwn ? [] : fundsToAdd.map(({ productId }) => productId);
    const problem = await add(...productIds, ...suggested);
    setAdding(false);
    if (problem) showToast(problem);
    else navigation.goBack();
  };
  const compare = ({ productId, isinCode, fundName, imageUrl }: FoundFund) => {
    if (!productId || !isinCode) return;
    // The cart may have changed since this search was opened.
    const compared = compareMode === FundCompareModes.CART_COMPARE ? readCart() : existingCompareFunds;
    const picked = { fundId: productId, isinCode, fundName, imageUrl };
    const replacedId = mode === FundSearchModes.COMPARE_CART_MODIFY ? fundIdToModify : undefined;
    const next = withPicked(compared, picked, replacedId);
    if (compared.some(({ fundId }) => isSameId(fundId, productId)))
      showToast('Fund already added for comparison', 2000);
    else if (next.length > MAX_COMPARED) showToast(CART_IS_FULL, 2500);
    else {
      onCompared(next);
      if (isAddToWatchList) void add(productId).then((problem) => problem && showToast(`${fundName}: ${problem}`));
    }
    navigation.goBack();
  };
  return { watch, compare, isAdding };
}
