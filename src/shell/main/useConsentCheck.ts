import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { CheckIfOldUserFromAbDocument } from '@/api/documents/consents.generated';
import { useOnReturn } from '@/api/onReturn';
import { useParams } from '@/app/navigation/useNavigation';
import { DisplayPicAnimationEvent } from '@/home/feed/events';
import { AUTH_KEY, USER_CONSENT } from '@/names/storageKeys';
import { retrieveMultiData } from '@/services/storage';
import { compareVersions } from '../consents/compareVersions';

/**
 * "unknown" until the server has said whether the user has agreed to the current terms; "read" while they read them.
 */
type Agreement = 'unknown' | 'due' | 'read' | 'agreed';

/** Whether the user must still be asked to agree to the current terms. */
export function useConsentCheck(isFocused: boolean) {
  const client = useApolloClient();
  const { userConsentNull } = useParams<'MAIN_ROUTE'>();
  const [agreement, setAgreement] = useState<Agreement>('unknown');
  const isDue = agreement === 'due';

  const mustAgree = async () => {
    const { data } = await client.query({ query: CheckIfOldUserFromAbDocument, fetchPolicy: 'network-only' });
    return data?.isOldUser === true;
  };
  const checkOldUser = async () => setAgreement((await mustAgree()) ? 'due' : 'agreed');
  // The user may have agreed on another device meanwhile.
  useOnReturn(async () => {
    if (isDue && !(await mustAgree())) setAgreement((before) => (before === 'due' ? 'agreed' : before));
  });

  useEffect(() => {
    const check = async () => {
      const [consent, session] = await retrieveMultiData([USER_CONSENT, AUTH_KEY]);
      // A visitor is asked before signing up.
      if (consent || !session) setAgreement('agreed');
      if (consent) await compareVersions(client);
      else await checkOldUser();
    };
    const goOn = (error: unknown) => {
      console.debug(error);
      setAgreement((before) => (before === 'unknown' ? 'agreed' : before));
    };
    const timer = setTimeout(() => check().catch(goOn), 0);
    return () => clearTimeout(timer);
  }, [client]);

  // The user is back from reading the terms, but has not agreed to them yet.
  useEffect(() => {
    if (!userConsentNull || !isFocused) return undefined;
    const askAgain = (error: unknown) => {
      console.debug(error);
      setAgreement((before) => (before === 'read' ? 'due' : before));
    };
    const timer = setTimeout(() => checkOldUser().catch(askAgain), 0);
    return () => clearTimeout(timer);
  }, [userConsentNull, isFocused]);

  useEffect(() => {
    if (isDue) DisplayPicAnimationEvent.notifyChanged({ parentComponent: 'NewHome', shouldAnimate: false });
  }, [isDue]);

  return {
    isDue,
    hasAgreed: agreement === 'agreed',
    agree: () => setAgreement('agreed'),
    read: () => setAgreement('read'),
  };
}
