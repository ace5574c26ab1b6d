import type { NoParams, RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { ImportFundsAddFileParams } from './ImportFundsAddFileScreen';
import type { ImportFundsParams } from './ImportFundsInputs';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.IMPORT_FUNDS_LANDING_SCREEN]: NoParams;
    [R.IMPORT_FUNDS_INPUTS_SCREEN]: ImportFundsParams;
    [R.IMPORT_FUNDS_ADD_FILE_SCREEN]: ImportFundsAddFileParams;
    [R.IMPORT_FUNDS_PROCESSING]: ImportFundsParams & { email?: string };
    [R.IMPORT_FUNDS_PROCEDURE_SCREEN]: Partial<ImportFundsParams>;
    [R.IMPORT_FUNDS_TRACKER]: NoParams;
    [R.REPORTS_SCREEN]: NoParams;
  }
}

export const routes = {
  [R.IMPORT_FUNDS_LANDING_SCREEN]: {
    reportedAs: 'ImportFundsLandingScreen',
    screen: () => import('./ImportFundsLandingScreen'),
  },
  [R.IMPORT_FUNDS_INPUTS_SCREEN]: {
    reportedAs: 'ImportFundsInputsScreen',
    screen: () => import('./ImportFundsInputs'),
  },
  [R.IMPORT_FUNDS_ADD_FILE_SCREEN]: {
    reportedAs: 'ImportFundsAddFileScreen',
    screen: () => import('./ImportFundsAddFileScreen'),
  },
  [R.IMPORT_FUNDS_PROCESSING]: {
    reportedAs: 'ImportFundsProcessingScreen',
    screen: () => import('./ImportFundsProcessing'),
    hasNoHeader: true,
  },
  // Only the server leads here.
  [R.IMPORT_FUNDS_PROCEDURE_SCREEN]: {
    reportedAs: 'ImportFundsProcedureScreen',
    screen: () => import('./ImportFundsProcedureScreen'),
  },
  [R.IMPORT_FUNDS_TRACKER]: { reportedAs: 'ImportFundsTrackerScreen', screen: () => import('./ImportFundsTracker') },
  [R.REPORTS_SCREEN]: { reportedAs: 'InvestmentReports', screen: () => import('./ReportsScreen') },
} satisfies RouteRows;
