import type { PENNYDROP_BANK_STATUS } from '@/names/constants';
import { createEventBus } from '@/services/eventBus';

export interface PennyDropResult {
  bankAccountStatus: PENNYDROP_BANK_STATUS;
}

/** Tells the purchase that waits for a bank-account check how it ended. */
export const PennyDropResponseEvent = createEventBus<PennyDropResult>();
