import { createEventBus } from '@/services/eventBus';

export interface BankAccountAddedPayload {
  /** The account was added and verified. */
  success: boolean;
  accountNo: string;
  ifscCode: string;
}

/** Tells open payment pages about a bank account that was added from one of them. */
export const BankAccountAddedEvent = createEventBus<BankAccountAddedPayload>();
