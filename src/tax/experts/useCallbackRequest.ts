import { withReason } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { isTold, reasonOf } from '@/app/sending/onceSender';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { naming } from '@/app/telling/naming';
import { useOpening } from '@/app/useOpening';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { PROMISE_HOLDS_MS } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { useCreateMarketPlaceLeadMutation } from '../documents.generated';

const TEXTS = {
  done: 'Thanks for submitting your query. Our representatives will contact you shortly.',
  refused: 'Unable to send your Call back request, please try Again later',
  // Nobody can say later either, and whoever is urged to ask again may be called twice.
  unknown:
    'We do not know whether your request has reached us. If it has, our representatives will contact you shortly.',
};
const WITHOUT_CHANGES = 'Thanks for submitting your query. It was sent without what you have changed since.';
const REPORTED = { done: 'success', refused: 'failure', unknown: 'unknown' };

/** Asks for a call, once at a time; the sheet closes with the answer, which is told wherever the user is by then. */
export function useCallbackRequest() {
  const navigation = useNavigation();
  const { isOpen, open, close, closer } = useOpening();
  const [createLead] = useCreateMarketPlaceLeadMutation();
  const { isBusy, send } = useSendOnce({
    name: 'callback',
    subject: (emailId, phoneNo) => `${phoneNo} ${emailId}`,
    send: async (emailId: string, phoneNo: string) =>
      (await createLead({ variables: { emailId, phoneNo } })).data?.createLead,
  });
  const onRequestCall = async (emailId: string, phoneNo: string, isAsSent: () => boolean) => {
    const closeThis = closer();
    const outcome = await send(emailId, phoneNo);
    if (isTold(outcome)) return;
    const isCorrected = !isAsSent();
    const text =
      outcome.is === 'done' && isCorrected ? WITHOUT_CHANGES : withReason(TEXTS[outcome.is], reasonOf(outcome));
    toast.show({
      text: naming(navigation, phoneNo, text),
      duration: 5000,
      holdsFor: outcome.is === 'refused' ? undefined : PROMISE_HOLDS_MS,
    });
    const extraInfo = { label: `request callback submission ${REPORTED[outcome.is]}` };
    recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
    // A correction is still to be sent.
    if (!isCorrected) closeThis();
  };
  return {
    open,
    sheet: { isOpen, isSending: isBusy, onClose: close, onRequestCall },
  };
}
