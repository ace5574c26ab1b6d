import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { CheckIfOldUserFromAbDocument } from '@/api/documents/consents.generated';
import { useParams } from '@/app/navigation/useNavigation';
import { DisplayPicAnimationEvent } from '@/home/feed/events';
import { USER_CONSENT } from '@/names/storageKeys';
import { retrieveData } from '@/services/storage';
import { compareVersions } from '../consents/compareVersions';

/** Whether the present terms still have to be put before the user. */
export function useConsentCheck(isFocused: boolean) {
  const client = useApolloClient();
  const { userConsentNull } = useParams<'MAIN_ROUTE'>();
  const [isDue, setDue] = useState(false);

  const checkOldUser = async () => {
    const { data } = await client.query({ query: CheckIfOldUserFromAbDocument, fetchPolicy: 'network-only' });
    if (data?.isOldUser) setDue(true);
  };

  useEffect(() => {
    const check = async () => {
      if (await retrieveData(USER_CONSENT)) await compareVersions(client);
      else await checkOldUser();
    };
    const timer = setTimeout(() => check().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [client]);

  // Back from reading the terms, which is not the same as agreeing to them.
  useEffect(() => {
    if (!userConsentNull || !isFocused) return undefined;
    const timer = setTimeout(() => checkOldUser().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, [userConsentNull, isFocused]);

  useEffect(() => {
    if (isDue) DisplayPicAnimationEvent.notifyChanged({ parentComponent: 'NewHome', shouldAnimate: false });
  }, [isDue]);

  return { isDue, settle: () => setDue(false) };
}
