import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { BankDetailsDocumentsParams } from './BankDetailsDocumentsScreen';
import type { BankDetailsRectificationParams } from './BankDetailsRectificationScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE]: BankDetailsDocumentsParams;
    [RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE]: BankDetailsRectificationParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.BANK_DETAILS_DOCUMENTS_ROUTE, screen: () => import('./BankDetailsDocumentsScreen') },
  { name: RouteNames.BANK_DETAILS_RECTIFICATION_ROUTE, screen: () => import('./BankDetailsRectificationScreen') },
];
