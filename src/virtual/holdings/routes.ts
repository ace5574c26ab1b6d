import type { FolioRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { VirtualPortfolioSipDetailsParams } from './VirtualFolioSipDetailsScreen';
import type { VirtualHoldingKey } from './VirtualHoldingView';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE]: VirtualHoldingKey & { isVirtualInvestment?: number };
    [R.VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE]: VirtualHoldingKey;
    [R.VIRTUAL_PORTFOLIO_SIPS_ROUTE]: VirtualHoldingKey;
    [R.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE]: VirtualPortfolioSipDetailsParams;
  }
}

export const routes = {
  [R.VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE]: {
    reportedAs: 'VirtualPortfolioInvestmentDetailsScreen',
    screen: () => import('./VirtualPortfolioInvestmentDetailsScreen'),
    folioType: 'virtual',
  },
  [R.VIRTUAL_PORTFOLIO_REDEMPTION_ROUTE]: {
    reportedAs: 'VirtualPortfolioRedemptionScreen',
    screen: () => import('./VirtualPortfolioRedemptionScreen'),
    folioType: 'virtual',
  },
  [R.VIRTUAL_PORTFOLIO_SIPS_ROUTE]: {
    reportedAs: 'VirtualPortfolioSipsScreen',
    screen: () => import('./VirtualPortfolioSipsScreen'),
    folioType: 'virtual',
  },
  [R.VIRTUAL_PORTFOLIO_SIP_DETAILS_ROUTE]: {
    reportedAs: 'VirtualPortfolioSipDetailsScreen',
    screen: () => import('./VirtualFolioSipDetailsScreen'),
    folioType: 'virtual',
  },
} satisfies FolioRows<'virtual'>;
