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

/**
 * Whether the user still has to agree on this device. Undefined until the storage has been read; true if that fails.
 */
function useIsConsentRequired(applies: boolean): boolean | undefined {
  const [isRequired, setRequired] = useState(applies ? undefined : false);
  useEffect(() => {
    if (!applies) return;
    retrieveData(USER_CONSENT_MF).then(
      (accepted) => setRequired(!accepted),
      () => setRequired(true),
    );
  }, [applies]);
  return isRequired;
}

/** Resolves once there is a connection, but never after the session has ended. */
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

/** The user's consent to the investment terms. Practice money needs none. */
export function useInvestConsent(applies: boolean) {
  const isRequired = useIsConsentRequired(applies);
  const [isTicked, setTicked] = useState(() => remoteConfig().investPageTncDefaultState === true);
  const [refusals, setRefusals] = useState(0);
  const { data } = useGetConsentVersionsQuery({ fetchPolicy: 'network-only', skip: !applies });
  const [send] = useAddOrUpdateConsentsMutation();

  const report = async () => {
    const consentRequests = (data?.consents ?? [])
      .filter(({ consentType }) => INVESTMENT_TERMS.includes(consentType))
      .map(({ consentType, consentVersion }) => ({ consentType, consentVersion }));
    if (consentRequests.length === 0) return;
    // The purchase continues after a loss of connection, so the consent must reach the server, too.
    await waitForConnection();
    const { data: answer } = await send({ variables: { consentRequests } });
    // Until the server has stored it, the next purchase asks again.
    if (answer?.addOrUpdateConsents) await storeData(USER_CONSENT_MF, 'true');
  };

  const isMissing = isRequired && !isTicked;
  return {
    isRequired,
    isTicked,
    isMissing,
    /** The number of refused presses since the checkbox was last changed. */
    refusals,
    toggle() {
      const value = !isTicked;
      setTicked(value);
      setRefusals(0);
      recordEvent({ eventName: EVENT_CHECKBOX_CLICKED, extraInfo: { label: 'Terms and Condition', value } });
    },
    /**
     * Returns false and marks the checkbox red if the user has not agreed. The purchase does not wait until the server
     * has stored the consent.
     */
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
