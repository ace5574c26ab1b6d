import type { RouteRows } from '@/app/navigation/types';
import { RouteNames as R } from '@/names/routes';
import type { CreateMandateParams } from './Mandate';
import type { MandateDoneParams } from './MandateDone';
import type { MandateV2SelectBankAccountParams } from './MandateV2SelectBankAccountScreen';
import type { MandateV2SuccessOrFailureParams } from './MandateV2SuccessOrFailureScreen';

declare module '@/app/navigation/types' {
  interface DeclaredParams {
    [R.CREATE_MANDATE]: CreateMandateParams;
    [R.MANDATE_DONE_ROUTE]: MandateDoneParams;
    /** Both versions get the same parameters, but this one sets up mandates for direct plans only. */
    [R.MANDATE_V2_SCREEN]: CreateMandateParams & Pick<MandateV2SelectBankAccountParams, 'bankAccountToPreselect'>;
    [R.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN]: MandateV2SelectBankAccountParams;
    [R.MANDATE_V2_SUCCESS_OR_FAILURE]: MandateV2SuccessOrFailureParams;
  }
}

export const routes = {
  [R.CREATE_MANDATE]: { reportedAs: 'CreateMandate', screen: () => import('./Mandate'), title: 'Hassle free SIPs' },
  [R.MANDATE_DONE_ROUTE]: {
    reportedAs: 'MandateCompleteScreen',
    screen: () => import('./MandateDone'),
    hasNoHeader: true,
  },
  [R.MANDATE_V2_SCREEN]: { reportedAs: 'CreateMandate', screen: () => import('./MandateV2Screen') },
  [R.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN]: {
    reportedAs: 'MandateBankSelect',
    screen: () => import('./MandateV2SelectBankAccountScreen'),
  },
  [R.MANDATE_V2_SUCCESS_OR_FAILURE]: {
    reportedAs: 'MandateCompleteScreen',
    screen: () => import('./MandateV2SuccessOrFailureScreen'),
    hasNoHeader: true,
  },
} satisfies RouteRows;
