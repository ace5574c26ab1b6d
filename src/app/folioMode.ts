import { activeNavigators } from './navigation/container';

export type FolioMode = 'real' | 'virtual';

interface Known {
  folioType?: FolioMode;
  isVirtualInvestment?: number;
}

/**
 * Whether the user who stands here invests practice money. The nearest screen that knows it decides, from the top down:
 * so it holds through searches, lists and comparisons, until the practice portfolio is left.
 */
export function currentFolioMode(): FolioMode {
  for (const { routes, index } of activeNavigators()) {
    for (const { name, params } of routes.slice(0, index + 1).reverse()) {
      const { folioType, isVirtualInvestment }: Known = params ?? {};
      if (folioType) return folioType;
      if (isVirtualInvestment !== undefined) return isVirtualInvestment ? 'virtual' : 'real';
      if (name.startsWith('VIRTUAL_PORTFOLIO_')) return 'virtual';
    }
  }
  return 'real';
}
