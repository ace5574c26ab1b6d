import { useEffect, useRef, useState } from 'react';
import { readFailure } from '@/api/failure';
import { RedemptionOtpRequestType } from '@/names/schemaEnums';
import { accepted } from '@/services/answers';
import { iosExecuteWithDelay } from '@/services/platformChecks';
import { useErrorToast } from '../messages/useErrorToast';

/** Absent while there was no request. "unknown": the answer got lost, and a code may be on its way all the same. */
export type OtpRequestState = 'progress' | 'success' | 'fail' | 'unknown' | undefined;

/** "unknown": the answer got lost. The code may have been right, and then it is spent: only a new one helps. */
export type OtpVerifyState = Exclude<OtpRequestState, 'success'>;

/** Where a code went: phone number first, then e-mail address. */
export type OtpContacts = (string | null | undefined)[];

/**
 * "asking": the user is told what the code is for. "sending": the first code is on its way.
 * "entering": a code was sent and is awaited.
 */
export type OtpStep = 'closed' | 'asking' | 'sending' | 'entering';

/** What the server says of a code that it was asked to send. */
interface SendAnswer {
  success?: boolean | null;
  phone?: string | null;
  email?: string | null;
  /** Why nothing was sent. */
  description?: string | null;
}

interface OtpRequests<Decision> {
  /** Sends a code. An answer without success and a refusal mean that none was sent. */
  send: (requestType: Exclude<RedemptionOtpRequestType, 'VERIFY_OTP'>) => Promise<SendAnswer | null | undefined>;
  /** What the server gives in exchange for a right code, and nothing for a wrong one. Only asks: nothing else yet. */
  verify: (code: string) => Promise<string | null | undefined>;
  /**
   * Goes on with what the code confirms, as it was decided when the road began. Whoever has closed the sheet meanwhile
   * has taken it back, and it is not called.
   */
  onVerified?: (token: string, decision: Decision) => void;
  /** Shows why the first code was not sent; a toast unless told otherwise. */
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

/** What came of a request for a code. Who is offline has been told. */
async function sendingOf(request: Promise<SendAnswer | null | undefined>): Promise<{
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
 * The road of a one-time code: sent, sent again, verified. Draw it with `OtpSheets`. Begin with `ask` where the user is
 * told first what the code is for, else with `start`. An answer that comes after the sheet was closed is dropped.
 * Codes and what they are exchanged for must not enter the cache: send with `no-cache`.
 */
export function useOtpFlow<Decision = undefined>({ send, verify, onVerified, onRefused }: OtpRequests<Decision>) {
  const [progress, setProgress] = useState(CLOSED);
  const errorToast = useErrorToast();
  const tellByToast = (text: string) => errorToast.show({ text, type: 'danger' });
  /** Counts the openings: what belongs to an earlier one changes nothing. */
  const opening = useRef(0);
  const isVerifying = useRef(false);
  const unheard = useRef<string>(undefined);
  const decision = useRef<Decision>(undefined);
  /** Where the road began, and where a user who turns back finds themselves. */
  const origin = useRef<OtpStep>('closed');

  const enter = (step: OtpStep, contacts: OtpContacts = []) => {
    opening.current += 1;
    isVerifying.current = false;
    setProgress({ ...CLOSED, step, contacts });
  };
  /** What the sheet shows stays as it is while it slides away. */
  const close = () => {
    opening.current += 1;
    setProgress((before) => ({ ...before, step: 'closed' }));
  };
  const update = (of: number, change: Partial<Progress>) => {
    if (of === opening.current) setProgress((before) => ({ ...before, ...change }));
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
      return token ? { token } : { problem: code === unheard.current ? 'unknown' : 'fail' };
    } catch (error) {
      const { kind } = readFailure(error);
      if (kind !== 'unreachable') return { problem: kind === 'offline' ? undefined : 'fail' };
      unheard.current = code;
      return { problem: 'unknown' };
    }
  };

  return {
    ...progress,
    ask(decided?: Decision) {
      decision.current = decided;
      enter('asking');
    },
    close,

    /** The user leaves the entry of the code. */
    back() {
      close();
      const own = opening.current;
      if (origin.current === 'asking') iosExecuteWithDelay(() => own === opening.current && enter('asking'));
    },

    /** Names what is decided, unless `ask` has. */
    async start(decided = decision.current) {
      if (progress.step === 'sending') return;
      decision.current = decided;
      origin.current = progress.step === 'asking' ? 'asking' : 'closed';
      enter('sending');
      const own = opening.current;
      const { state, answer } = await sendingOf(send(RedemptionOtpRequestType.NEW_OTP));
      if (own !== opening.current) return;
      if (state === 'success' || state === 'unknown') {
        errorToast.dismiss();
        enter('entering', [answer?.phone, answer?.email]);
        return update(opening.current, { resendState: state === 'unknown' ? state : undefined });
      }
      enter(origin.current);
      if (state === 'fail') (onRefused ?? tellByToast)(answer?.description || NOT_SENT);
    },

    async resend() {
      const own = opening.current;
      update(own, { resendState: 'progress' });
      const { state, answer } = await sendingOf(send(RedemptionOtpRequestType.RESEND_OTP));
      if (own !== opening.current) return;
      if (state === 'success') {
        errorToast.dismiss();
        return update(own, { resendState: state, contacts: [answer?.phone, answer?.email] });
      }
      update(own, { resendState: state === 'offline' ? 'fail' : state });
      if (state === 'fail') tellByToast('Could not send OTP');
    },

    /** Each code is sent to the server once, however often it is reported as complete. */
    async verify(code: string) {
      if (isVerifying.current) return;
      isVerifying.current = true;
      const own = opening.current;
      update(own, { verifyState: 'progress' });
      const outcome = await outcomeOf(code);
      if (own !== opening.current) return;
      isVerifying.current = false;
      if ('problem' in outcome) return update(own, { verifyState: outcome.problem });
      close();
      onVerified?.(outcome.token, decision.current as Decision);
    },
  };
}

export type OtpFlow = ReturnType<typeof useOtpFlow>;
