import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import {
  CheckPennyDropStatusDocument,
  CheckPennyDropStatusV2Document,
  InitiatePennyDropDocument,
  InitiatePennyDropV2Document,
} from '@/api/documents/bankChecks.generated';
import type { PENNYDROP_SOURCE } from '@/names/constants';
import { remoteConfig } from '@/services/remoteConfig';
import type { AccountRecord } from '../form/accountRecord';
import { type CheckRequests, checkAccount, checkTiming } from './pennyDropCheck';

export interface PennyDropState {
  pennyDropProgress: boolean;
  /** How the check has ended: one of the known statuses, or a text of the server's own. */
  bankAccountStatus?: string;
}

/** One check at a time. It ends with its screen: nothing is asked or told afterwards. */
function useCheck() {
  const [state, setState] = useState<PennyDropState>({ pennyDropProgress: false });
  const [timing] = useState(() => checkTiming(remoteConfig().pennyDropConfig));
  const run = useRef({
    isRunning: false,
    isOver: false,
    timer: undefined as ReturnType<typeof setTimeout> | undefined,
  });
  useEffect(() => {
    const { current } = run;
    current.isOver = false;
    return () => {
      current.isOver = true;
      clearTimeout(current.timer);
    };
  }, []);

  return {
    ...state,
    async start(requests: CheckRequests): Promise<void> {
      const { current } = run;
      if (current.isRunning) return;
      current.isRunning = true;
      setState({ pennyDropProgress: true });
      const wait = (milliseconds: number) =>
        new Promise<void>((resolve) => {
          if (!current.isOver) current.timer = setTimeout(resolve, milliseconds);
        });
      const bankAccountStatus = await checkAccount(requests, timing, wait);
      current.isRunning = false;
      if (!current.isOver) setState({ pennyDropProgress: false, bankAccountStatus });
    },
  };
}

const FRESH = 'network-only';

/** Checks the primary account. */
export function usePennyDrop(source: PENNYDROP_SOURCE) {
  const client = useApolloClient();
  const { start, ...state } = useCheck();
  const doPennyDrop = () =>
    start({
      async start() {
        const { data } = await client.mutate({ mutation: InitiatePennyDropDocument, variables: { source } });
        return data?.initiatePennyDrop;
      },
      async status() {
        const { data } = await client.query({ query: CheckPennyDropStatusDocument, fetchPolicy: FRESH });
        return data?.checkPennyDropStatus?.bankAccountStatus;
      },
    });
  return { ...state, doPennyDrop };
}

/** Checks a further account before it is added. */
export function useSecondaryPennyDrop() {
  const client = useApolloClient();
  const { start, ...state } = useCheck();
  const doSecondaryPennyDrop = (bankDetails: AccountRecord) => {
    const { accountNo, ifscCode } = bankDetails;
    return start({
      async start() {
        const { data } = await client.mutate({ mutation: InitiatePennyDropV2Document, variables: { bankDetails } });
        return data?.initiatePennyDropV2;
      },
      async status() {
        const variables = { accountNo, ifscCode };
        const { data } = await client.query({
          query: CheckPennyDropStatusV2Document,
          variables,
          fetchPolicy: FRESH,
        });
        return data?.checkPennyDropStatusV2?.bankAccountStatus;
      },
    });
  };
  return { ...state, doSecondaryPennyDrop };
}
