import type { FolioType } from '@/app/destinations/folioMode';
import type { ComparedFund } from '@/funds/compare/compareList';
import type { FundCompareModes, FundSearchModes } from '@/names/enums';

export interface SearchRouteParams {
  /** Searched at once. */
  preloadSearchText?: string;
  autoFocus?: boolean;
  /** What the screen is for: to open a fund, or to pick one for a comparison or the watchlist. */
  mode?: FundSearchModes;
  existingCompareFunds?: readonly ComparedFund[];
  /** The compared fund that the picked one replaces. */
  fundIdToModify?: string | number;
  compareMode?: FundCompareModes;
  /** Takes the comparison with the picked fund; without it the cart does. */
  onCompared?: (funds: readonly ComparedFund[]) => void;
  /** A fund picked for a comparison is watched, too. */
  isAddToWatchList?: boolean;
  /** Go onto the watchlist with whatever is picked. */
  fundsToAdd?: readonly { productId: number }[];
  folioType?: FolioType;
}
