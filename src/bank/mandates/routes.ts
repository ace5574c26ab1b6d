import type { RouteRow } from '@/app/navigation/types';
import { RouteNames } from '@/names/routes';
import type { CreateMandateParams } from './Mandate';
import type { MandateDoneParams } from './MandateDone';
import type { MandateV2SelectBankAccountParams } from './MandateV2SelectBankAccountScreen';
import type { MandateV2SuccessOrFailureParams } from './MandateV2SuccessOrFailureScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [RouteNames.CREATE_MANDATE]: CreateMandateParams;
    [RouteNames.MANDATE_DONE_ROUTE]: MandateDoneParams;
    /** Both versions get the same parameters, but this one sets up mandates for direct plans only. */
    [RouteNames.MANDATE_V2_SCREEN]: CreateMandateParams &
      Pick<MandateV2SelectBankAccountParams, 'bankAccountToPreselect'>;
    [RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN]: MandateV2SelectBankAccountParams;
    [RouteNames.MANDATE_V2_SUCCESS_OR_FAILURE]: MandateV2SuccessOrFailureParams;
  }
}

export const routes: RouteRow[] = [
  { name: RouteNames.CREATE_MANDATE, screen: () => import('./Mandate'), title: 'Hassle free SIPs' },
  { name: RouteNames.MANDATE_DONE_ROUTE, screen: () => import('./MandateDone'), hasNoHeader: true },
  { name: RouteNames.MANDATE_V2_SCREEN, screen: () => import('./MandateV2Screen') },
  {
    name: RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN,
    screen: () => import('./MandateV2SelectBankAccountScreen'),
  },
  {
    name: RouteNames.MANDATE_V2_SUCCESS_OR_FAILURE,
    screen: () => import('./MandateV2SuccessOrFailureScreen'),
    hasNoHeader: true,
  },
];
