import { createEventBus } from '@/services/eventBus';

/** What became of a mandate that was set up for another screen. */
export interface MandateResult {
  success: boolean;
  mandateExternalId?: string | null;
  mandateAmount?: number | null;
}

export const MandateSuccessEvent = createEventBus<MandateResult>();
