import { useState } from 'react';
import { useForwardCasMutation, useSaveUserEmailAuthDetailsMutation } from '@/api/documents/imports.generated';
import { withReason } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { waitForLostWrites } from '@/app/sending/lateWrites';
import { useIsOpen } from '@/app/useIsOpen';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { google } from '@/platform/google';
import { PROMISE_VALID_MS } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { GMAIL_READ_SCOPE, googleSignInConfig } from '@/services/googleSignInConfig';
import { mailboxName } from './importHistory';
import { tellBegun } from './tellBegun';
import { IMPORT_UNKNOWN, useImportBeginning } from './useImportBeginning';

interface Asked {
  email: string;
  pan: string;
}

const FAILED = 'Something went wrong. Please try again';
const IN_PROCESS = 'Failed to submit new request. Request already in process';

const recordForward = (eventName: string, status: unknown) =>
  recordEvent({ eventName, extraInfo: { api: 'Forward CAS', status } });

/** What each way of importing does once the user's details are known. */
export function useImportStart(mode: string) {
  const navigation = useNavigation();
  const isOpen = useIsOpen();
  const [isHeld, setHeld] = useState(false);
  const { isBusy, begin } = useImportBeginning(
    mode === IMPORT_FUND_MODES.FORWARD_EMAIL ? mode : IMPORT_FUND_MODES.GMAIL,
  );
  const [forwardCas] = useForwardCasMutation();
  // The code opens the user's mailbox.
  const [saveMailbox] = useSaveUserEmailAuthDetailsMutation({ fetchPolicy: 'no-cache' });
  const errorToast = useErrorToast();
  const tell = (email: string, text: string, validFor?: number) =>
    errorToast.show({ text: withSubject(navigation, email, text), position: 'bottom', duration: 4000, validFor });
  const waitForIt = (email: string) => {
    errorToast.dismiss();
    navigation.ifAway(() => tellBegun(email));
    navigation.whenFocused(() => navigation.replace(RouteNames.IMPORT_FUNDS_PROCESSING, { mode, email }));
  };

  return {
    isSending: isBusy || isHeld,

    openUpload: (asked: Asked) => navigation.push(RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN, { ...asked }),

    async forward(variables: Asked): Promise<void> {
      const outcome = await begin(variables, async () =>
        Boolean((await forwardCas({ variables })).data?.forwardCas?.success),
      );
      if (outcome.is === 'unknown') tell(variables.email, IMPORT_UNKNOWN);
      else if (outcome.is === 'failed') {
        recordForward(EVENT_API_ERROR, outcome.text);
        tell(variables.email, withReason(FAILED, outcome.reason));
      } else if (outcome.is === 'begun' || outcome.is === 'declined') {
        recordForward(EVENT_API_RESPONSE, outcome.is === 'begun');
        if (outcome.is === 'begun') waitForIt(variables.email);
        else tell(variables.email, IN_PROCESS, PROMISE_VALID_MS);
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
      // Google takes its time, and whoever went back meanwhile has taken it back.
      if (!identity || !isOpen.current) return;
      const { email, serverAuthCode: authToken } = identity;
      // Whoever has just let it go by mistake would lose it again.
      setHeld(true);
      await waitForLostWrites('mailbox', mailboxName(email));
      setHeld(false);
      if (!isOpen.current) return;
      const mailbox = { email, pan, autoTrackingEnabled };
      const outcome = await begin(mailbox, async () =>
        Boolean((await saveMailbox({ variables: { ...mailbox, authToken } })).data?.saveUserEmailAuthDetails),
      );
      if (outcome.is === 'begun') waitForIt(email);
      else if (outcome.is === 'unknown') tell(email, IMPORT_UNKNOWN);
      else if (outcome.is === 'failed') tell(email, withReason(FAILED, outcome.reason));
      else if (outcome.is === 'declined') tell(email, FAILED);
    },
  };
}
