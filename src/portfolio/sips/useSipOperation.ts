import type { ApolloClient } from '@apollo/client';
import { useApolloClient } from '@apollo/client/react';
import { PauseOrResumeSipDocument } from '@/api/documents/transactions.generated';
import { withReason } from '@/api/failure';
import { validBesidePage, withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { toast } from '@/platform/toast';
import type { ToastOptions } from '@/platform/toast/types';
import { GetSipOrdersV2Document } from './documents.generated';
import { sipName } from './sipName';
import {
  isSameSip,
  MESSAGES_BY_OPERATION,
  SIP_UNKNOWN,
  type SipOperation,
  type SipRouteParams,
  sipKey,
} from './sipRules';
import { useAcceptedSip } from './useAcceptedSip';

const OUTCOME = { pause: SipStatus.PAUSED, resume: SipStatus.ACTIVE };

/**
 * Asks the server, without the cache, whether a SIP has the status that the action leads to. A SIP that was switched to
 * the direct plan is also listed as paused, but does not count.
 */
async function findOperatedSip(client: ApolloClient, target: SipRouteParams, action: SipOperation) {
  const { data } = await client.query({ query: GetSipOrdersV2Document, fetchPolicy: 'no-cache' });
  const sip = data?.sipOrdersV2?.sips?.find((one) => isSameSip(target, one));
  const isThere = sip?.sipStatus === OUTCOME[action] && sip.switchStatus !== SimplifiedSipSwitchStatus.SUCCESS;
  return isThere ? { id: sip.sipExternalId } : undefined;
}

interface NamedSip extends SipRouteParams {
  /** The server identifies a SIP by the order that started it. */
  orderItemId?: string | null;
  productName?: string | null;
  sipAmount?: number | null;
}

/** The toast about an outcome. After a refusal, the server's reason is added to its text. */
type ToastFor = (operation: SipOperation, outcome: 'done' | 'refused' | 'unknown') => ToastOptions;

const usualToast: ToastFor = (operation, outcome) => {
  const { success, fail } = MESSAGES_BY_OPERATION[operation];
  return { text: { done: success, refused: fail, unknown: SIP_UNKNOWN }[outcome] };
};

/**
 * Pauses and resumes SIPs, one at a time, and tells the user the result. After a lost response, the list of SIPs shows
 * it.
 */
export function useSipOperation(toastFor = usualToast) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const accept = useAcceptedSip();
  const { stage, running, send } = useSendOnce((sip: NamedSip, action: SipOperation) => ({
    name: 'sip',
    isIdempotent: true,
    acceptsExisting: true,
    subject: sipKey(sip),
    content: action,
    async send() {
      const variables = { externalId: sip.sipExternalId, productId: sip.orderItemId ?? '', action };
      return (await client.mutate({ mutation: PauseOrResumeSipDocument, variables })).data?.pauseOrResumeSip;
    },
    findResult: () => findOperatedSip(client, sip, action),
  }));

  /** Whether the SIP has changed. */
  const operate = async (sip: NamedSip, operation: SipOperation): Promise<boolean> => {
    const outcome = await send(sip, operation);
    if (needsNoMessage(outcome)) return false;
    const isDone = outcome.is === 'done';
    accept(sip, isDone ? { status: OUTCOME[operation] } : {});
    const { text, ...look } = toastFor(operation, outcome.is);
    const name = sipName(client.cache, sip, sip.productName, sip.sipAmount);
    toast.show({
      ...look,
      text: withSubject(navigation, name, outcome.is === 'refused' ? withReason(text, outcome.text) : text),
      validFor: isDone ? validBesidePage(navigation) : undefined,
    });
    return isDone;
  };
  return { stage, operated: running && sipKey(running[0]), operate };
}
