import { useEffect, useState } from 'react';
import { useAddOrUpdateConsentsMutation, useGetConsentVersionsQuery } from '@/api/documents/consents.generated';
import { ConsentType } from '@/names/enums';
import { EVENT_CHECKBOX_CLICKED } from '@/names/events';
import { USER_CONSENT_MF } from '@/names/storageKeys';
import { network } from '@/platform/network';
import { recordEvent } from '@/services/analytics';
import { logError } from '@/services/errors';
import { remoteConfig } from '@/services/remoteConfig';
import { whileSessionLasts } from '@/services/sessionSpan';
import { retrieveData, storeData } from '@/services/storage';

const INVESTMENT_TERMS: readonly string[] = [ConsentType.PrivacyPolicy, ConsentType.TermsAndConditions];

/** Whether this device still has to ask; in doubt it does. Undefined until that is known. */
function useIsAsked(applies: boolean): boolean | undefined {
  const [isAsked, setAsked] = useState(applies ? undefined : false);
  useEffect(() => {
    if (!applies) return;
    retrieveData(USER_CONSENT_MF).then(
      (accepted) => setAsked(!accepted),
      () => setAsked(true),
    );
  }, [applies]);
  return isAsked;
}

/** Until there is a connection; never in the session of the next user. */
const waitForConnection = (): Promise<void> =>
  whileSessionLasts(
    new Promise((resolve) => {
      if (network.current() !== 'offline') return resolve();
      const stop = network.onChange((state) => {
        if (state === 'offline') return;
        stop();
        resolve();
      });
    }),
  );

/** The agreement to the investment terms. Practice money needs none. */
export function useInvestConsent(applies: boolean) {
  const isAsked = useIsAsked(applies);
  const [isTicked, setTicked] = useState(() => remoteConfig().investPageTncDefaultState === true);
  const [refusals, setRefusals] = useState(0);
  const { data } = useGetConsentVersionsQuery({ fetchPolicy: 'network-only', skip: !applies });
  const [send] = useAddOrUpdateConsentsMutation();

  const report = async () => {
    const consentRequests = (data?.consents ?? [])
      .filter(({ consentType }) => INVESTMENT_TERMS.includes(consentType))
      .map(({ consentType, consentVersion }) => ({ consentType, consentVersion }));
    if (consentRequests.length === 0) return;
    // The purchase goes on after a tunnel, and the server has to know that its terms were agreed to.
    await waitForConnection();
    const { data: answer } = await send({ variables: { consentRequests } });
    // Until the server has taken it, the next purchase asks again.
    if (answer?.addOrUpdateConsents) await storeData(USER_CONSENT_MF, 'true');
  };

  const isMissing = isAsked && !isTicked;
  return {
    isAsked,
    isTicked,
    isMissing,
    /** Counts the presses that were refused since the box was last touched. */
    refusals,
    toggle() {
      const value = !isTicked;
      setTicked(value);
      setRefusals(0);
      recordEvent({ eventName: EVENT_CHECKBOX_CLICKED, extraInfo: { label: 'Terms and Condition', value } });
    },
    /** False, and shown in red, while the user has not agreed. A purchase does not wait for the server to take it. */
    pass(): boolean {
      if (isMissing) {
        setRefusals((count) => count + 1);
        return false;
      }
      report().catch((error) => logError(error, { message: 'consents not sent' }));
      return true;
    },
  };
}

export type InvestConsent = ReturnType<typeof useInvestConsent>;
