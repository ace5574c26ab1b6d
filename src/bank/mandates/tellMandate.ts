import { withNumber } from '@/app/messages/withSubject';
import { toast } from '@/platform/toast';
import { rupees } from '@/services/rupeeFormat';
import type { MandateWish } from './openMandates';

/** For a user who has left the screen. It names the mandate, since they may have started another one since. */
export function tellMandate(success: boolean, wish: MandateWish): void {
  const { amount, payer, openEnd = '' } = wish;
  const bank = withNumber(payer.nameOfBank, payer.endsIn, payer.endsIn?.length);
  const mandate = `Your mandate of ${rupees(amount, { tight: true })} for ${bank || 'your bank account'}`;
  const text = success ? `${mandate} is set up. ${openEnd}`.trim() : `${mandate} could not be set up.`;
  toast.show({ text, about: wish, type: success ? 'success' : 'danger', duration: 8000 });
}
