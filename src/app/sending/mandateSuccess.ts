import { names } from '@/names/names';
import { createEventBus } from '@/services/eventBus';

/** Who borrows the set-up of a mandate, and waits for what became of it. */
export const MANDATE_ORIGIN = names('AUTOPAY_LATER_ORDER', 'SWITCH_SIP');
export type MandateOrigin = keyof typeof MANDATE_ORIGIN;

/** What became of a mandate that was set up for another screen. */
export interface MandateResult {
  success: boolean;
  mandateExternalId?: string | null;
  mandateAmount?: number | null;
}

export const MandateSuccessEvent = createEventBus<MandateResult>();
