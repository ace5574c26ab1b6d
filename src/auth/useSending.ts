import { useApolloClient } from '@apollo/client/react';
import { useEffect } from 'react';
import {
  AddContactAndSendOtpDocument,
  SendOtpIvrDocument,
  SendOtpWhatsAppDocument,
} from '@/api/documents/account.generated';
import { type Failure, readFailure } from '@/api/failure';
import { useCountdown } from '@/app/useCountdown';
import { remoteConfig } from '@/services/remoteConfig';
import { getUserId } from '@/services/userId';
import { COUNTRY_CODE } from './phoneProof';

const SECONDS_BETWEEN = 30;

/** Sends a code to the number on opening, and once more whenever asked. */
export function useSending(phone: string, onFailed: (failure: Failure) => void) {
  const client = useApolloClient();
  const countdown = useCountdown(SECONDS_BETWEEN);
  const variables = { countryCode: COUNTRY_CODE, phoneNumber: phone };

  const send = async (requests: () => Promise<unknown>) => {
    countdown.restart();
    try {
      await requests();
    } catch (error) {
      countdown.end();
      onFailed(readFailure(error));
    }
  };
  const bySms = async () => {
    const userId = await getUserId();
    return client.mutate({
      mutation: AddContactAndSendOtpDocument,
      variables: { ...variables, userId, contactDetail: phone },
      fetchPolicy: 'no-cache',
    });
  };
  const byWhatsApp = () => client.mutate({ mutation: SendOtpWhatsAppDocument, variables, fetchPolicy: 'no-cache' });
  const byCall = () => client.mutate({ mutation: SendOtpIvrDocument, variables, fetchPolicy: 'no-cache' });

  useEffect(() => {
    send(bySms);
  }, []);

  return {
    countdown,
    resend() {
      // The code is the same on both ways: one that fails does no harm.
      if (remoteConfig().otpChannels?.whatsapp === true) byWhatsApp().catch(() => undefined);
      return send(bySms);
    },
    sendByWhatsApp: () => send(byWhatsApp),
    call: () => send(byCall),
  };
}
