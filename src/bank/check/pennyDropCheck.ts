import { readFailure } from '@/api/failure';
import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import type { RemoteConfig } from '@/services/remoteConfig';

/** The two requests of a check; the bank answers some time after the first. */
export interface CheckRequests {
  /** Left out for a check that runs already: the bank is only asked what came of it. */
  start?: () => Promise<object | null | undefined>;
  /** Nothing while the bank has not answered. */
  status: () => Promise<string | null | undefined>;
}

/** How a check has ended: a status, and where the check itself was refused, why. */
export interface CheckEnd {
  status: string;
  reason?: string;
  /** Who is offline has been told. */
  isTold?: boolean;
}

export type CheckTiming = NonNullable<RemoteConfig['pennyDropConfig']>;

/** Seconds; the threshold is the number of technical errors that are asked about again. */
const DEFAULTS: CheckTiming = { maxDuration: 30, interval: 5, errorThreshold: 1 };
const FIRST_QUESTION_MS = 2000;

/** An interval of nothing would ask without a pause, and without an end. */
export function checkTiming(configured: Partial<Record<keyof CheckTiming, unknown>> | undefined): CheckTiming {
  const or = (name: keyof CheckTiming, least: number) => {
    const value = configured?.[name];
    return typeof value === 'number' && value >= least && Number.isFinite(value) ? value : DEFAULTS[name];
  };
  return {
    maxDuration: or('maxDuration', Number.MIN_VALUE),
    interval: or('interval', Number.MIN_VALUE),
    errorThreshold: or('errorThreshold', 0),
  };
}

/** Nothing where the check may have begun: a lost answer tells nothing, a refusal and a device without a network do. */
async function begin(start: NonNullable<CheckRequests['start']>): Promise<CheckEnd | null> {
  try {
    return (await start()) ? null : { status: STATUS.API_TECHNICAL_ERROR };
  } catch (error) {
    const failure = readFailure(error);
    if (failure.kind === 'unreachable') return null;
    if (failure.kind === 'offline') return { status: STATUS.CLIENT_ERROR, isTold: true };
    return { status: failure.answer ? STATUS.API_TECHNICAL_ERROR : STATUS.CLIENT_ERROR, reason: failure.text };
  }
}

/** Pays one rupee into an account and asks until the bank has answered, or the time is up. */
export async function checkAccount(
  requests: CheckRequests,
  { maxDuration, interval, errorThreshold }: CheckTiming,
  wait: (milliseconds: number) => Promise<void>,
): Promise<CheckEnd> {
  if (requests.start) {
    const failure = await begin(requests.start);
    if (failure) return failure;
    await wait(FIRST_QUESTION_MS);
  }
  let waited = 0;
  let errors = 0;
  for (;;) {
    let status: string | null | undefined;
    try {
      status = await requests.status();
    } catch (error) {
      return { status: STATUS.CLIENT_ERROR, isTold: readFailure(error).kind === 'offline' };
    }
    const isRetried = status === STATUS.API_TECHNICAL_ERROR && errors < errorThreshold;
    if (status && !isRetried) return { status };
    if (isRetried) errors += 1;
    if (waited > maxDuration * 1000) return { status: STATUS.CLIENT_TIMEOUT };
    waited += interval * 1000;
    await wait(interval * 1000);
  }
}
