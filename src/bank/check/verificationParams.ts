import type { PennyDropResult } from '@/app/navigation/pennyDrop';

export type VerificationMode = 'rectify-details' | 'details-mismatch';

export interface BankDetailsVerificationParams {
  /** Checks the account at once. Otherwise the screen shows the stored account. */
  doPennyDrop?: boolean;
  /** The screen to return to after a successful check; "main-deeplink" if a link has opened this one. */
  fromScreen?: string;
  mode?: VerificationMode;
  /** The flow that continues after the check. */
  origin?: string;
  /** Lets a user who has invested change the details, too. */
  showEditOption?: boolean;
  /** The result of an earlier check, which this screen does not repeat. */
  pennyDropResult?: PennyDropResult;
}
