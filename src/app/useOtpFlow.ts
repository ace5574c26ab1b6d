import { useEffect, useRef, useState } from 'react';

/** Absent while there was no request. */
export type OtpRequestState = 'progress' | 'success' | 'fail' | undefined;

/** Where a code went: phone number first, then e-mail address. */
export type OtpContacts = (string | null | undefined)[];

/**
 * "asking": the user is told what the code is for. "sending": the first code is on its way.
 * "entering": a code was sent and is awaited.
 */
export type OtpStep = 'closed' | 'asking' | 'sending' | 'entering';

interface Progress {
  step: OtpStep;
  contacts: OtpContacts;
  resendState: OtpRequestState;
  verifyState: OtpRequestState;
}

const CLOSED: Progress = { step: 'closed', contacts: [], resendState: undefined, verifyState: undefined };

/** A refusal and a failure come to the same for the user: nothing was sent, or the code does not count. */
const orNothing = <T>(request: Promise<T | undefined>) => request.catch(() => undefined);

/**
 * The road of a one-time code: sent, sent again, verified. `send` gives where the code went, `verify` what the right
 * code is exchanged for; both give nothing when refused. An answer that comes after the sheet was closed is dropped.
 */
export function useOtpFlow(
  send: (requestType: 'NEW_OTP' | 'RESEND_OTP') => Promise<OtpContacts | undefined>,
  verify: (code: string) => Promise<boolean | undefined>,
) {
  const [progress, setProgress] = useState(CLOSED);
  /** Counts the openings: what belongs to an earlier one changes nothing. */
  const opening = useRef(0);
  const isVerifying = useRef(false);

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

  return {
    ...progress,
    ask: () => enter('asking'),
    close,

    async start() {
      enter('sending');
      const own = opening.current;
      const contacts = await orNothing(send('NEW_OTP'));
      if (own === opening.current) enter(contacts ? 'entering' : 'asking', contacts);
    },

    async resend() {
      const own = opening.current;
      update(own, { resendState: 'progress' });
      const contacts = await orNothing(send('RESEND_OTP'));
      update(own, contacts ? { resendState: 'success', contacts } : { resendState: 'fail' });
    },

    /** Each code is sent to the server once, however often it is reported as complete. */
    async verify(code: string) {
      if (isVerifying.current) return;
      isVerifying.current = true;
      const own = opening.current;
      update(own, { verifyState: 'progress' });
      const isRight = await orNothing(verify(code));
      if (own !== opening.current) return;
      isVerifying.current = false;
      if (isRight) close();
      else update(own, { verifyState: 'fail' });
    },
  };
}

export type OtpFlow = ReturnType<typeof useOtpFlow>;
