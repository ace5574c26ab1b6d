import type { FolioRows, NoParams } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import { routes as holdings } from './holdings/routes';
import type { VirtualPortfolioLandingParams } from './VirtualPortfolioLandingScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.VIRTUAL_PORTFOLIO_LANDING_ROUTE]: VirtualPortfolioLandingParams;
    [R.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE]: NoParams;
    [R.VIRTUAL_PORTFOLIO_ORDERS_ROUTE]: NoParams;
  }
}

export const routes = {
  [R.VIRTUAL_PORTFOLIO_LANDING_ROUTE]: {
    reportedAs: 'VirtualPortfolioLandingScreen',
    screen: () => import('./VirtualPortfolioLandingScreen'),
    folioType: 'virtual',
  },
  [R.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE]: {
    reportedAs: 'VirtualPortfolioFundSelectionScreen',
    screen: () => import('./VirtualFolioFundsScreen'),
    folioType: 'virtual',
  },
  [R.VIRTUAL_PORTFOLIO_ORDERS_ROUTE]: {
    reportedAs: 'VirtualPortfolioOrdersScreen',
    screen: () => import('./VirtualFolioOrdersScreen'),
    folioType: 'virtual',
  },
  ...holdings,
} satisfies FolioRows<'virtual'>;
