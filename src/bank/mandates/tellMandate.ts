import { withNumber } from '@/app/messages/withSubject';
import { toast } from '@/platform/toast';
import { rupees } from '@/services/rupeeFormat';
import type { MandateWish } from './openMandates';

/** For a user who has left the screen. It names the mandate, since they may have started another one since. */
export function tellMandate(success: boolean, { amount, payer, openEnd = '' }: MandateWish): void {
  const bank = withNumber(payer.nameOfBank, payer.endsIn, payer.endsIn?.length);
  const mandate = `Your mandate of ${rupees(amount, { tight: true })} for ${bank || 'your bank account'}`;
  if (success) toast.show({ text: `${mandate} is set up. ${openEnd}`.trim(), type: 'success', duration: 8000 });
  else toast.show({ text: `${mandate} could not be set up.`, type: 'danger', duration: 8000 });
}
