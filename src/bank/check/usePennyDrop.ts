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
  /** The result of the check: one of the known statuses, or a text from the server. */
  bankAccountStatus?: string;
  /** Why there was no result. */
  refusal?: Pick<CheckEnd, 'reason' | 'isOffline'>;
}

/**
 * Runs one check at a time, and stops when its screen is closed. `isAtOnce` is for a screen that starts a check as it
 * opens: it shows the progress from its first render on.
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
    /** Asks once more after a timeout. The state changes only if the bank has responded. */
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
  /** Polls a check that was started earlier, but only for a few seconds: the user may want to correct the account. */
  const resumePennyDrop = () => start({ status }, { ...timing, maxDuration: timing.interval });
  return { ...state, doPennyDrop, resumePennyDrop, checkAgain: () => checkAgain(status) };
}

/** Checks another account before it is added. */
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
