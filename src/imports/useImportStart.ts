import { useForwardCasMutation, useSaveUserEmailAuthDetailsMutation } from '@/api/documents/imports.generated';
import { readFailure } from '@/api/failure';
import { useNavigation } from '@/app/navigation/useNavigation';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { google } from '@/platform/google';
import { toast } from '@/platform/toast';
import { recordEvent } from '@/services/analytics';
import { GMAIL_READ_SCOPE, googleSignInConfig } from '@/services/googleSignInConfig';

interface Asked {
  email: string;
  pan: string;
}

const tell = (text: string) => toast.show({ text, position: 'bottom', duration: 4000 });

function tellFailure(error: unknown): void {
  console.debug('import', error);
  if (readFailure(error).kind !== 'told') tell('Something went wrong. Please try again');
}

const recordForward = (eventName: string, status: unknown) =>
  recordEvent({ eventName, extraInfo: { api: 'Forward CAS', status } });

/** What each way of importing does once the user's details are known. */
export function useImportStart(mode: string) {
  const navigation = useNavigation();
  const [forwardCas, forwarding] = useForwardCasMutation();
  // The code opens the user's mailbox.
  const [saveMailbox, saving] = useSaveUserEmailAuthDetailsMutation({ fetchPolicy: 'no-cache' });
  const waitForIt = () => navigation.replace(RouteNames.IMPORT_FUNDS_PROCESSING, { mode });

  return {
    isSending: forwarding.loading || saving.loading,

    openUpload: (asked: Asked) => navigation.push(RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN, { ...asked }),

    async forward(variables: Asked): Promise<void> {
      try {
        const isTaken = Boolean((await forwardCas({ variables })).data?.forwardCas?.success);
        recordForward(EVENT_API_RESPONSE, isTaken);
        if (isTaken) waitForIt();
        else tell('Failed to submit new request. Request already in process');
      } catch (error) {
        recordForward(EVENT_API_ERROR, error instanceof Error ? error.message : String(error));
        tellFailure(error);
      }
    },

    /** The account that the user picks at Google counts, whatever address we know. */
    async connectMailbox(pan: string, autoTrackingEnabled: boolean): Promise<void> {
      google.configure({
        ...googleSignInConfig,
        forceCodeForRefreshToken: autoTrackingEnabled,
        scopes: [GMAIL_READ_SCOPE],
      });
      const identity = await google.signIn().catch((error) => {
        console.debug('Google', error);
        return null;
      });
      if (!identity) return;
      const { email, serverAuthCode: authToken } = identity;
      try {
        const { data } = await saveMailbox({ variables: { authToken, email, pan, autoTrackingEnabled } });
        if (!data?.saveUserEmailAuthDetails?.success) throw new Error('The mailbox was not taken');
        waitForIt();
      } catch (error) {
        tellFailure(error);
      }
    },
  };
}
