import { readFailure } from '@/api/failure';
import { useOpening } from '@/app/useOpening';
import { EVENT_TOAST_DISPLAYED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { UIutils } from '@/ui/widgets/UIutils';
import { useCreateMarketPlaceLeadMutation } from '../documents.generated';

const OUTCOMES = {
  success: 'Thanks for submitting your query. Our representatives will contact you shortly.',
  failure: 'Unable to send your Call back request, please try Again later',
  unknown: 'We do not know yet whether your request has reached us. If nobody calls you, please ask again.',
};

function tell(outcome: keyof typeof OUTCOMES) {
  UIutils.showToast(OUTCOMES[outcome]);
  const extraInfo = { label: `request callback submission ${outcome}` };
  recordEvent({ eventName: EVENT_TOAST_DISPLAYED, extraInfo });
}

/** Asks for a call, once at a time; the sheet closes with the answer. */
export function useCallbackRequest() {
  const { isOpen, open, close, closer } = useOpening();
  const [createLead, { loading }] = useCreateMarketPlaceLeadMutation();
  const onRequestCall = async (emailId: string, phoneNo: string) => {
    if (loading) return;
    const closeThis = closer();
    try {
      const { data } = await createLead({ variables: { emailId, phoneNo } });
      tell(data?.createLead ? 'success' : 'failure');
    } catch (error) {
      console.debug(error);
      tell(readFailure(error).kind === 'unreachable' ? 'unknown' : 'failure');
    }
    closeThis();
  };
  return {
    open,
    sheet: { isOpen, isSending: loading, onClose: close, onRequestCall },
  };
}
