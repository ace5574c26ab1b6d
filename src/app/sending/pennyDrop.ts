import type { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { createEventBus } from '@/services/eventBus';

export interface PennyDropResult {
  bankAccountStatus: PENNYDROP_BANK_STATUS;
}

/** Carries the outcome of a bank-account check back to the purchase that waits for it. */
export const PennyDropResponseEvent = createEventBus<PennyDropResult>();
