import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { BankDetailsDocumentsParams } from './BankDetailsDocumentsScreen';
import type { BankDetailsRectificationParams } from './BankDetailsRectificationScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.BANK_DETAILS_DOCUMENTS_ROUTE]: BankDetailsDocumentsParams;
    [R.BANK_DETAILS_RECTIFICATION_ROUTE]: BankDetailsRectificationParams;
  }
}

export const routes = {
  [R.BANK_DETAILS_DOCUMENTS_ROUTE]: {
    reportedAs: 'BankDocumentsScreen',
    screen: () => import('./BankDetailsDocumentsScreen'),
  },
  [R.BANK_DETAILS_RECTIFICATION_ROUTE]: {
    reportedAs: 'RectifyBankDetailsScreen',
    screen: () => import('./BankDetailsRectificationScreen'),
  },
} satisfies RouteRows;
