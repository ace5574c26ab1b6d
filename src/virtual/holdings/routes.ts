import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { VirtualPortfolioSipDetailsParams } from './VirtualFolioSipDetailsScreen';
import type { VirtualHoldingKey } from './VirtualHoldingView';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE]: VirtualHoldingKey & { isVirtualInvestment?: number };
    [RouteNames.VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE]: VirtualHoldingKey;
    [RouteNames.VIRTUAL_PORTFOLIO_SIPS_ROUTE]: VirtualHoldingKey;
    [RouteNames.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE]: VirtualPortfolioSipDetailsParams;
  }
}

export const routes: RouteRow[] = [
  {
    name: RouteNames.VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE,
    screen: () => import('./VirtualPortfolioInvestmentDetailsScreen'),
  },
  { name: RouteNames.VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE, screen: () => import('./VirtualPortfolioRedemptionScreen') },
  { name: RouteNames.VIRTUAL_PORTFOLIO_SIPS_ROUTE, screen: () => import('./VirtualPortfolioSipsScreen') },
  { name: RouteNames.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE, screen: () => import('./VirtualFolioSipDetailsScreen') },
];
