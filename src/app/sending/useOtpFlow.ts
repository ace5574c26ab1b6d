import { useEffect, useRef, useState } from 'react';
import { readFailure } from '@/api/failure';
import { RedemptionOtpRequestType } from '@/names/schemaEnums';
import { accepted } from '@/services/answers';
import { iosExecuteWithDelay } from '@/services/platformChecks';
import { useErrorToast } from '../messages/useErrorToast';

/** Undefined before the first request. "unknown": the answer got lost, so a code may have been sent. */
export type OtpRequestState = 'progress' | 'success' | 'fail' | 'unknown' | undefined;

/** "unknown": the answer got lost. If the code was right, it is used up, and the user needs a new one. */
export type OtpVerifyState = Exclude<OtpRequestState, 'success'>;

/** Where a code was sent: the phone number, then the e-mail address. */
export type OtpContacts = (string | null | undefined)[];

/**
 * "asking": the user reads what the code is for. "sending": the first code is being sent. "entering": the user enters
 * the code.
 */
export type OtpStep = 'closed' | 'asking' | 'sending' | 'entering';

/** The server's answer to the request for a code. */
interface SendAnswer {
  success?: boolean | null;
  phone?: string | null;
  email?: string | null;
  /** Why nothing was sent. */
  description?: string | null;
}

interface OtpRequests<Decision> {
  /** Asks the server to send a code. If it refuses, or answers without success, none was sent. */
  send: (requestType: Exclude<RedemptionOtpRequestType, 'VERIFY_OTP'>) => Promise<SendAnswer | null | undefined>;
  /** Gives the server's token for a right code, and nothing for a wrong one. Must do nothing else. */
  verify: (code: string) => Promise<string | null | undefined>;
  /**
   * Sends what the code confirms, as the user had decided it at the start. It isn't called if the user has closed the
   * sheet meanwhile, which cancels the decision.
   */
  onVerified?: (token: string, decision: Decision) => void;
  /** Shows why the first code was not sent. Without it, a toast does. */
  onRefused?: (text: string) => void;
}

interface Progress {
  step: OtpStep;
  contacts: OtpContacts;
  resendState: OtpRequestState;
  verifyState: OtpVerifyState;
}

const CLOSED: Progress = { step: 'closed', contacts: [], resendState: undefined, verifyState: undefined };
const NOT_SENT = 'Could not send OTP due to technical error. Please try after sometime';

/** The outcome of a request for a code. With "offline" the user has already read that there is no connection. */
async function stateOfSending(request: Promise<SendAnswer | null | undefined>): Promise<{
  state: 'success' | 'fail' | 'unknown' | 'offline';
  answer?: SendAnswer | null;
}> {
  try {
    const answer = await request;
    return { state: answer && accepted(answer) ? 'success' : 'fail', answer };
  } catch (error) {
    const { kind } = readFailure(error);
    return { state: kind === 'unreachable' ? 'unknown' : kind === 'offline' ? 'offline' : 'fail' };
  }
}

/**
 * Sends a one-time code, sends it again and verifies it. `OtpSheets` draws the steps. Begin with `ask` if the user is
 * to read first what the code is for, else with `start`. Answers that come after the sheet was closed are ignored.
 * Codes and tokens must not enter the cache, so send the requests with `no-cache`.
 */
export function useOtpFlow<Decision = undefined>({ send, verify, onVerified, onRefused }: OtpRequests<Decision>) {
  const [progress, setProgress] = useState(CLOSED);
  const errorToast = useErrorToast();
  const tellByToast = (text: string) => errorToast.show({ text, type: 'danger' });
  /** Changes whenever the sheet opens, closes or moves on, so that answers from before are ignored. */
  const opening = useRef(0);
  const isVerifying = useRef(false);
  /** The code whose verification got no answer. */
  const unansweredCode = useRef<string>(undefined);
  const decision = useRef<Decision>(undefined);
  /** The step that going back leads to. */
  const origin = useRef<OtpStep>('closed');

  const enter = (step: OtpStep, contacts: OtpContacts = []) => {
    opening.current += 1;
    isVerifying.current = false;
    setProgress({ ...CLOSED, step, contacts });
  };
  /** The sheet keeps its content while it slides away. */
  const close = () => {
    opening.current += 1;
    setProgress((before) => ({ ...before, step: 'closed' }));
  };
  const update = (current: number, change: Partial<Progress>) => {
    if (current === opening.current) setProgress((before) => ({ ...before, ...change }));
  };
  useEffect(
    () => () => {
      opening.current = -1;
    },
    [],
  );

  const outcomeOf = async (code: string): Promise<{ token: string } | { problem: OtpVerifyState }> => {
    try {
      const token = await verify(code);
      return token ? { token } : { problem: code === unansweredCode.current ? 'unknown' : 'fail' };
    } catch (error) {
      const { kind } = readFailure(error);
      if (kind !== 'unreachable') return { problem: kind === 'offline' ? undefined : 'fail' };
      unansweredCode.current = code;
      return { problem: 'unknown' };
    }
  };

  return {
    ...progress,
    ask: () => enter('asking'),
    close,

    /** Leaves the step where the code is entered. */
    back() {
      close();
      const current = opening.current;
      if (origin.current === 'asking') iosExecuteWithDelay(() => current === opening.current && enter('asking'));
    },

    /** Sends the first code. `decided` is what the code confirms. */
    async start(decided?: Decision) {
      if (progress.step === 'sending') return;
      decision.current = decided;
      origin.current = progress.step === 'asking' ? 'asking' : 'closed';
      enter('sending');
      const current = opening.current;
      const { state, answer } = await stateOfSending(send(RedemptionOtpRequestType.NEW_OTP));
      if (current !== opening.current) return;
      if (state === 'success' || state === 'unknown') {
        errorToast.dismiss();
        enter('entering', [answer?.phone, answer?.email]);
        return update(opening.current, { resendState: state === 'unknown' ? state : undefined });
      }
      enter(origin.current);
      if (state === 'fail') (onRefused ?? tellByToast)(answer?.description || NOT_SENT);
    },

    async resend() {
      const current = opening.current;
      update(current, { resendState: 'progress' });
      const { state, answer } = await stateOfSending(send(RedemptionOtpRequestType.RESEND_OTP));
      if (current !== opening.current) return;
      if (state === 'success') {
        errorToast.dismiss();
        return update(current, { resendState: state, contacts: [answer?.phone, answer?.email] });
      }
      update(current, { resendState: state === 'offline' ? 'fail' : state });
      if (state === 'fail') tellByToast('Could not send OTP');
    },

    /** Sends a code to the server once, even if the field reports it as complete several times. */
    async verify(code: string) {
      if (isVerifying.current) return;
      isVerifying.current = true;
      const current = opening.current;
      update(current, { verifyState: 'progress' });
      const outcome = await outcomeOf(code);
      if (current !== opening.current) return;
      isVerifying.current = false;
      if ('problem' in outcome) return update(current, { verifyState: outcome.problem });
      close();
      onVerified?.(outcome.token, decision.current as Decision);
    },
  };
}

export type OtpFlow = ReturnType<typeof useOtpFlow>;
