import { createEventBus } from '@/services/eventBus';

export interface BankAccountAddedPayload {
  /** Added and verified. */
  success: boolean;
  accountNo: string;
  ifscCode: string;
}

/** Tells open payment pages of an account that was added from one of them. */
export const BankAccountAddedEvent = createEventBus<BankAccountAddedPayload>();
