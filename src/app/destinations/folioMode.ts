import { activeNavigators } from '../navigation/container';
import { routeRows } from '../navigation/routeRows';
import type { FolioType } from '../navigation/types';

interface Known {
  folioType?: FolioType;
  isVirtualInvestment?: number | boolean;
}

function modeOf(name: string, params: Known = {}): FolioType | undefined {
  const { folioType, isVirtualInvestment } = params;
  // Some lists of the real portfolio can also show practice money, and have a parameter for it.
  const known = folioType || routeRows.get(name)?.folioType;
  if (known || isVirtualInvestment === undefined) return known;
  return isVirtualInvestment ? 'virtual' : 'real';
}

/**
 * Whether the user is investing practice money. The topmost open screen that is about one of the two decides, so the
 * mode is kept through searches, lists and comparisons, until the user leaves the portfolio where they began. With the
 * key of a screen, the screens above it are ignored.
 */
export function currentFolioMode(page?: string): FolioType {
  const open = activeNavigators().flatMap(({ routes, index }) => routes.slice(0, index + 1).reverse());
  const own = open.findIndex(({ key }) => key === page);
  for (const { name, params } of open.slice(Math.max(own, 0))) {
    const mode = modeOf(name, params);
    if (mode) return mode;
  }
  return 'real';
}
