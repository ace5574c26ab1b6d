import type { CanvasGroup } from '../group';
import { bankAccountForm, bankInfo, ifscSearch } from './bank';
import { addressForm, permanentForm } from './details';
import { personalInfoDashboard } from './personalInfoDashboard';
import { taxesPaidDashboard } from './taxesPaidDashboard';
import { selfAssessmentTax, tdsNonSalary } from './taxPayments';

/** Personal details, bank accounts, and the taxes paid so far. */
export const person: CanvasGroup = (hosts) => [
  personalInfoDashboard,
  permanentForm,
  addressForm,
  taxesPaidDashboard(hosts),
  selfAssessmentTax,
  tdsNonSalary,
  bankInfo,
  bankAccountForm,
  ifscSearch,
];
