import { withReason } from '@/api/failure';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage, refusalText } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { useRequestSheet } from '@/app/useRequestSheet';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { toast } from '@/platform/toast';
import { STATUS_VALID_MS } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { useCreateMarketPlaceLeadMutation } from '../documents.generated';

const TEXTS = {
  done: 'Thanks for submitting your query. Our representatives will contact you shortly.',
  refused: 'Unable to send your Call back request, please try Again later',
  // The outcome can't be found out later either. The text doesn't suggest to try again, since the user might then be
  // called twice.
  unknown:
    'We do not know whether your request has reached us. If it has, our representatives will contact you shortly.',
};
const WITHOUT_CHANGES = 'Thanks for submitting your query. It was sent without what you have changed since.';
const REPORTED = { done: 'success', refused: 'failure', unknown: 'unknown' };

/**
 * Requests a call, one at a time. The response closes the sheet, and a toast shows the outcome, also on other screens.
 */
export function useCallbackRequest() {
  const navigation = useNavigation();
  const { isOpen, open, close, closer } = useRequestSheet();
  const [createLead] = useCreateMarketPlaceLeadMutation();
  const { isBusy, send } = useSendOnce((emailId: string, phoneNo: string) => ({
    name: 'callback',
    subject: `${phoneNo} ${emailId}`,
    // Without an error the request has arrived, even if the answer is empty.
    send: async () => (await createLead({ variables: { emailId, phoneNo } })).data?.createLead ?? {},
  }));
  const onRequestCall = async (emailId: string, phoneNo: string, isUnchanged: () => boolean) => {
    const closeThis = closer();
    const outcome = await send(emailId, phoneNo);
    if (needsNoMessage(outcome)) return;
    const isCorrected = !isUnchanged();
    const text =
      outcome.is === 'done' && isCorrected ? WITHOUT_CHANGES : withReason(TEXTS[outcome.is], refusalText(outcome));
    toast.show({
      text: withSubject(navigation, phoneNo, text),
      duration: 5000,
      validFor: outcome.is === 'refused' ? undefined : STATUS_VALID_MS,
    });
    const extraInfo = { label: `request callback submission ${REPORTED[outcome.is]}` };
    recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
    // If the user has corrected the form meanwhile, it stays open to be sent again.
    if (!isCorrected) closeThis();
  };
  return {
    open,
    sheet: { isOpen, isSending: isBusy, onClose: close, onRequestCall },
  };
}
