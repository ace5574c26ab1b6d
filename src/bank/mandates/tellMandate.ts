import { withNumber } from '@/app/messages/withSubject';
import { toast } from '@/platform/toast';
import { rupees } from '@/services/rupeeFormat';
import type { MandateWish } from './openMandates';

/** For a user who has left the screen. It names the mandate, since they may have started another one since. */
export function tellMandate(success: boolean, wish: MandateWish): void {
  const { amount, payer, openEnd = '' } = wish;
  const bank = withNumber(payer.nameOfBank, payer.endsIn, payer.endsIn?.length);
  const mandate = `Your mandate of ${rupees(amount, { tight: true })} for ${bank || 'your bank account'}`;
  const shared = { about: wish, duration: 8000 };
  if (success) toast.show({ ...shared, text: `${mandate} is set up. ${openEnd}`.trim(), type: 'success' });
  else toast.show({ ...shared, text: `${mandate} could not be set up.`, type: 'danger' });
}
