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
import { isUnanswered } from './BankVerificationUtils';
import { type CheckEnd, type CheckRequests, checkAccount, checkTiming } from './pennyDropCheck';

export interface PennyDropState {
  pennyDropProgress: boolean;
  /** How the check has ended: one of the known statuses, or a text of the server's own. */
  bankAccountStatus?: string;
  /** Where there was none. */
  refusal?: Pick<CheckEnd, 'reason' | 'isTold'>;
}

/**
 * One check at a time. It ends with its screen: nothing is asked or told afterwards. A screen that checks as soon as it
 * opens says so, and is checking from its first moment on.
 */
function useCheck(isAtOnce: boolean) {
  const [state, setState] = useState<PennyDropState>({ pennyDropProgress: isAtOnce });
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
    timing,
    isRunning: () => run.current.isRunning,
    /** Asks a bank that has not answered in time once more, without a sign of it until it has. */
    async checkAgain(status: CheckRequests['status']): Promise<void> {
      const { current } = run;
      const answer = await status().catch(() => undefined);
      if (current.isRunning || current.isOver || !answer || isUnanswered(answer)) return;
      setState({ pennyDropProgress: false, bankAccountStatus: answer });
    },
    async start(requests: CheckRequests, asked = timing): Promise<void> {
      const { current } = run;
      if (current.isRunning) return;
      current.isRunning = true;
      setState({ pennyDropProgress: true });
      const wait = (milliseconds: number) =>
        new Promise<void>((resolve) => {
          if (!current.isOver) current.timer = setTimeout(resolve, milliseconds);
        });
      const { status, ...refusal } = await checkAccount(requests, asked, wait);
      current.isRunning = false;
      if (!current.isOver) setState({ pennyDropProgress: false, bankAccountStatus: status, refusal });
    },
  };
}

const FRESH = 'network-only';

/** Checks the primary account. */
export function usePennyDrop(source: PENNYDROP_SOURCE, isAtOnce: boolean) {
  const client = useApolloClient();
  const { start, timing, checkAgain, ...state } = useCheck(isAtOnce);
  const status = async () => {
    const { data } = await client.query({ query: CheckPennyDropStatusDocument, fetchPolicy: FRESH });
    return data?.checkPennyDropStatus?.bankAccountStatus;
  };
  const doPennyDrop = () =>
    start({
      async start() {
        const { data } = await client.mutate({ mutation: InitiatePennyDropDocument, variables: { source } });
        return data?.initiatePennyDrop;
      },
      status,
    });
  /** Asks after a check that was begun earlier, for a few seconds: whoever waits may want to correct the account. */
  const resumePennyDrop = () => start({ status }, { ...timing, maxDuration: timing.interval });
  return { ...state, doPennyDrop, resumePennyDrop, checkAgain: () => checkAgain(status) };
}

/** Checks a further account before it is added. */
export function useSecondaryPennyDrop(isAtOnce: boolean) {
  const client = useApolloClient();
  const { start, pennyDropProgress, bankAccountStatus, refusal } = useCheck(isAtOnce);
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
  return { pennyDropProgress, bankAccountStatus, refusal, doSecondaryPennyDrop };
}
