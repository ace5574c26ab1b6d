import type { PennyDropResult } from '@/app/sending/pennyDrop';

export type VerificationMode = 'rectify-details' | 'details-mismatch';

export interface BankDetailsVerificationParams {
  /** Checks the account at once; else it is shown as the server holds it. */
  doPennyDrop?: boolean;
  /** Where a successful check leads back to; "main-deeplink" for a screen that a link has opened. */
  fromScreen?: string;
  mode?: VerificationMode;
  /** Whose road goes on after the check. */
  origin?: string;
  /** Lets somebody who has invested change the details too. */
  showEditOption?: boolean;
  /** How a check has ended that this screen does not repeat. */
  pennyDropResult?: PennyDropResult;
}
