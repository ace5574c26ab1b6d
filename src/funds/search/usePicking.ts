import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { FULL, isSameId, MOST_COMPARED, readCart, withPicked, writeCart } from '@/funds/compare/compareList';
import { useWatchlist } from '@/funds/useWatchlist';
import { Color } from '@/names/colors';
import { FundCompareModes, FundSearchModes } from '@/names/enums';
import { toast } from '@/platform/toast';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { FoundFund } from './FundRows';
import type { SearchRouteParams } from './searchParams';

/** What a press on a found fund does when the user came to pick one. */
export function usePicking(params: SearchRouteParams, mode: FundSearchModes) {
  const theme = useTheme();
  const navigation = useNavigation();
  const { add, isOwn } = useWatchlist('cache-only');
  const [isAdding, setAdding] = useState(false);
  const { existingCompareFunds = [], fundIdToModify, compareMode, isAddToWatchList, fundsToAdd = [] } = params;
  const { onCompared = writeCart } = params;

  const tell = (text: string, duration = 4000) =>
    toast.show({ text, duration, bottomOffset: 130, backgroundColor: theme[Color.ConrastBG] });
  const watch = async (...productIds: number[]) => {
    if (isAdding) return;
    setAdding(true);
    // What was suggested when this search was opened is none any more once the user has a list.
    const suggested = isOwn ? [] : fundsToAdd.map(({ productId }) => productId);
    const problem = await add(...productIds, ...suggested);
    setAdding(false);
    if (problem) tell(problem);
    else navigation.goBack();
  };
  const compare = ({ productId, isinCode, fundName, imageUrl }: FoundFund) => {
    if (!productId || !isinCode) return;
    // The cart may have changed since this search was opened.
    const compared = compareMode === FundCompareModes.CART_COMPARE ? readCart() : existingCompareFunds;
    const picked = { fundId: productId, isinCode, fundName, imageUrl };
    const replacedId = mode === FundSearchModes.COMPARE_CART_MODIFY ? fundIdToModify : undefined;
    const next = withPicked(compared, picked, replacedId);
    if (compared.some(({ fundId }) => isSameId(fundId, productId))) tell('Fund already added for comparison', 2000);
    else if (next.length > MOST_COMPARED) tell(FULL, 2500);
    else {
      onCompared(next);
      if (isAddToWatchList) void add(productId).then((problem) => problem && tell(`${fundName}: ${problem}`));
    }
    navigation.goBack();
  };
  return { watch, compare, isAdding };
}
