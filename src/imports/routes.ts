import type { NoParams, RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { ImportFundsAddFileParams } from './ImportFundsAddFileScreen';
import type { ImportFundsParams } from './ImportFundsInputs';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.IMPORT_FUNDS_LANDING_SCREEN]: NoParams;
    [RouteNames.IMPORT_FUNDS_INPUTS_SCREEN]: ImportFundsParams;
    [RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN]: ImportFundsAddFileParams;
    [RouteNames.IMPORT_FUNDS_PROCESSING]: ImportFundsParams & { email?: string };
    [RouteNames.IMPORT_FUNDS_PROCEDURE_SCREEN]: Partial<ImportFundsParams>;
    [RouteNames.IMPORT_FUNDS_TRACKER]: NoParams;
    [RouteNames.REPORTS_SCREEN]: NoParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.IMPORT_FUNDS_LANDING_SCREEN, screen: () => import('./ImportFundsLandingScreen') },
  { name: RouteNames.IMPORT_FUNDS_INPUTS_SCREEN, screen: () => import('./ImportFundsInputs') },
  { name: RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN, screen: () => import('./ImportFundsAddFileScreen') },
  { name: RouteNames.IMPORT_FUNDS_PROCESSING, screen: () => import('./ImportFundsProcessing'), hasNoHeader: true },
  { name: RouteNames.IMPORT_FUNDS_PROCEDURE_SCREEN, screen: () => import('./ImportFundsProcedureScreen') },
  { name: RouteNames.IMPORT_FUNDS_TRACKER, screen: () => import('./ImportFundsTracker') },
  { name: RouteNames.REPORTS_SCREEN, screen: () => import('./ReportsScreen') },
];
