import { names } from '@/names/names';
import { createEventBus } from '@/services/eventBus';

/** The screens that open the set-up of a mandate and wait for its result. */
export const MANDATE_ORIGIN = names('AUTOPAY_LATER_ORDER', 'SWITCH_SIP');
export type MandateOrigin = keyof typeof MANDATE_ORIGIN;

/** The result of setting up a mandate for one of them. */
export interface MandateResult {
  success: boolean;
  mandateExternalId?: string | null;
  mandateAmount?: number | null;
}

export const MandateSuccessEvent = createEventBus<MandateResult>();
