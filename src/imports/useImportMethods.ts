import { useState } from 'react';
import { useForwardCasMutation, useSaveUserEmailAuthDetailsMutation } from '@/api/documents/imports.generated';
import { withReason } from '@/api/failure';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { waitForLostWrites } from '@/app/sending/lostWrites';
import { useIsMounted } from '@/app/useIsMounted';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { google } from '@/platform/google';
import { STATUS_VALID_MS, type ToastOptions } from '@/platform/toast/types';
import { recordEvent } from '@/services/analytics';
import { GMAIL_READ_SCOPE, googleSignInConfig } from '@/services/googleSignInConfig';
import { mailboxName } from './importHistory';
import { showImportStarted, VIEW_IMPORTS } from './showImportStarted';
import { IMPORT_UNKNOWN, useImportRequest } from './useImportRequest';

interface ImportDetails {
  email: string;
  pan: string;
}

const FAILED = 'Something went wrong. Please try again';
const IN_PROCESS = 'Failed to submit new request. Request already in process';

const recordForward = (eventName: string, status: unknown) =>
  recordEvent({ eventName, extraInfo: { api: 'Forward CAS', status } });

/** What each method of importing does after the user has entered their details. */
export function useImportMethods(mode: string) {
  const navigation = useNavigation();
  const isMounted = useIsMounted();
  const [isWaiting, setWaiting] = useState(false);
  const { isBusy, begin } = useImportRequest(mode === IMPORT_FUND_MODES.FORWARD_EMAIL ? mode : IMPORT_FUND_MODES.GMAIL);
  const [forwardCas] = useForwardCasMutation();
  // Not cached, because the request contains a code that gives access to the mailbox.
  const [saveMailbox] = useSaveUserEmailAuthDetailsMutation({ fetchPolicy: 'no-cache' });
  const errorToast = useErrorToast();
  const showError = (email: string, text: string, more?: Partial<ToastOptions>) =>
    errorToast.show({ text: withSubject(navigation, email, text), position: 'bottom', duration: 4000, ...more });
  const showProgress = (email: string) => {
    errorToast.dismiss();
    navigation.ifAway(() => showImportStarted(email));
    navigation.whenFocused(() => navigation.replace(RouteNames.IMPORT_FUNDS_PROCESSING, { mode, email }));
  };

  return {
    isSending: isBusy || isWaiting,

    openUpload: (details: ImportDetails) => navigation.push(RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN, { ...details }),

    async forward(variables: ImportDetails): Promise<void> {
      const outcome = await begin(variables, async () =>
        Boolean((await forwardCas({ variables })).data?.forwardCas?.success),
      );
      if (outcome.is === 'unknown') showError(variables.email, IMPORT_UNKNOWN);
      else if (outcome.is === 'failed') {
        recordForward(EVENT_API_ERROR, outcome.text);
        showError(variables.email, withReason(FAILED, outcome.reason));
      } else if (outcome.is === 'begun' || outcome.is === 'declined') {
        recordForward(EVENT_API_RESPONSE, outcome.is === 'begun');
        if (outcome.is === 'begun') showProgress(variables.email);
        else showError(variables.email, IN_PROCESS, { validFor: STATUS_VALID_MS, ...VIEW_IMPORTS });
      }
    },

    /** Imports from the Google account that the user picks, which may differ from the address that we know. */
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
      // If the user went back while signing in to Google, nothing is sent.
      if (!identity || !isMounted.current) return;
      const { email, serverAuthCode: authToken } = identity;
      // A lost request to disable this mailbox may still be carried out, and would undo this one.
      setWaiting(true);
      await waitForLostWrites('mailbox', mailboxName(email));
      setWaiting(false);
      if (!isMounted.current) return;
      const mailbox = { email, pan, autoTrackingEnabled };
      const outcome = await begin(mailbox, async () =>
        Boolean((await saveMailbox({ variables: { ...mailbox, authToken } })).data?.saveUserEmailAuthDetails),
      );
      if (outcome.is === 'begun') showProgress(email);
      else if (outcome.is === 'unknown') showError(email, IMPORT_UNKNOWN);
      else if (outcome.is === 'failed') showError(email, withReason(FAILED, outcome.reason));
      else if (outcome.is === 'declined') showError(email, FAILED);
    },
  };
}
