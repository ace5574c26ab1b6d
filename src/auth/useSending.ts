import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import {
  AddContactAndSendOtpDocument,
  SendOtpIvrDocument,
  SendOtpWhatsAppDocument,
} from '@/api/documents/account.generated';
import { type Failure, readFailure } from '@/api/failure';
import { useOnReturn } from '@/api/onReturn';
import { useCountdown } from '@/app/useCountdown';
import { remoteConfig } from '@/services/remoteConfig';
import { getUserId } from '@/services/userId';
import { COUNTRY_CODE } from './phoneProof';

const SECONDS_BETWEEN = 30;

/** Sends a code when the screen opens, or once there is a connection (`isWaiting`), and again when asked. */
export function useSending(phone: string, onFailed: (failure: Failure) => void) {
  const client = useApolloClient();
  const countdown = useCountdown(SECONDS_BETWEEN);
  const [isWaiting, setWaiting] = useState(false);
  const mayHaveCome = useRef(false);
  const variables = { countryCode: COUNTRY_CODE, phoneNumber: phone };

  const send = async (requests: () => Promise<unknown>) => {
    countdown.restart();
    setWaiting(false);
    try {
      await requests();
      mayHaveCome.current = true;
    } catch (error) {
      const failure = readFailure(error);
      if (failure.kind === 'unreachable') mayHaveCome.current = true;
      setWaiting(failure.kind === 'offline' && !mayHaveCome.current);
      countdown.end();
      onFailed(failure);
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
  useOnReturn(() => isWaiting && send(bySms));

  return {
    countdown,
    isWaiting,
    resend() {
      // Both messages contain the same code, so it does not matter if this one fails.
      if (remoteConfig().otpChannels?.whatsapp === true) byWhatsApp().catch(() => undefined);
      return send(bySms);
    },
    sendByWhatsApp: () => send(byWhatsApp),
    call: () => send(byCall),
  };
}
