import type { FolioType } from '@/app/navigation/types';
import type { ComparedFund } from '@/funds/compare/compareList';
import type { FundCompareModes, FundSearchModes } from '@/names/enums';

export interface SearchRouteParams {
  /** The text that is searched for when the screen opens. */
  preloadSearchText?: string;
  autoFocus?: boolean;
  /** What the screen is for: to open a fund, or to pick one for a comparison or the watchlist. */
  mode?: FundSearchModes;
  existingCompareFunds?: readonly ComparedFund[];
  /** The compared fund that the picked one replaces. */
  fundIdToModify?: string | number;
  compareMode?: FundCompareModes;
  /** Called with the new comparison, including the picked fund. Without it, the comparison is written into the cart. */
  onCompared?: (funds: readonly ComparedFund[]) => void;
  /** Whether a fund that the user picks for a comparison is also added to the watchlist. */
  isAddToWatchList?: boolean;
  /** Funds that are added to the watchlist together with the picked one. */
  fundsToAdd?: readonly { productId: number }[];
  folioType?: FolioType;
}
