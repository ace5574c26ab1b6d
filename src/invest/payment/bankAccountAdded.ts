import { createEventBus } from '@/services/eventBus';

export interface BankAccountAddedPayload {
  /** Added and verified. */
  success: boolean;
  accountNo: string;
  ifscCode: string;
}

/** Tells an open payment page of the account that was added from it. */
export const BankAccountAddedEvent = createEventBus<BankAccountAddedPayload>();
