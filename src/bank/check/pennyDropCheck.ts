import { readFailure } from '@/api/failure';
import { PENNYDROP_BANK_STATUS as STATUS } from '@/names/constants';
import type { RemoteConfig } from '@/services/remoteConfig';

/** The two requests of a check; the bank answers some time after the first. */
export interface CheckRequests {
  /** Left out if the check has already been started: then only its status is requested. */
  start?: () => Promise<{ success?: boolean | null } | null | undefined>;
  /** Null or undefined until the bank has responded. */
  status: () => Promise<string | null | undefined>;
}

/** The result of a check: a status and, if the check itself was refused, the reason. */
export interface CheckEnd {
  status: string;
  reason?: string;
  /** The user is offline and has been told so. */
  isOffline?: boolean;
}

export type CheckTiming = NonNullable<RemoteConfig['pennyDropConfig']>;

/** In seconds. `errorThreshold` is how many technical errors are retried. */
const DEFAULTS: CheckTiming = { maxDuration: 30, interval: 5, errorThreshold: 1 };
const FIRST_QUESTION_MS = 2000;

/** Replaces invalid values by the defaults: an interval of 0 would send requests without a pause or an end. */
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

/** Starts the check. Null if it may have started, also after a lost response; otherwise why it has not. */
async function begin(start: NonNullable<CheckRequests['start']>): Promise<CheckEnd | null> {
  try {
    return (await start())?.success ? null : { status: STATUS.API_TECHNICAL_ERROR };
  } catch (error) {
    const failure = readFailure(error);
    if (failure.kind === 'unreachable') return null;
    if (failure.kind === 'offline') return { status: STATUS.CLIENT_ERROR, isOffline: true };
    return { status: failure.answer ? STATUS.API_TECHNICAL_ERROR : STATUS.CLIENT_ERROR, reason: failure.text };
  }
}

/** Pays one rupee into an account, and polls until the bank has responded or the time is up. */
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
      return { status: STATUS.CLIENT_ERROR, isOffline: readFailure(error).kind === 'offline' };
    }
    const isRetried = status === STATUS.API_TECHNICAL_ERROR && errors < errorThreshold;
    if (status && !isRetried) return { status };
    if (isRetried) errors += 1;
    if (waited > maxDuration * 1000) return { status: STATUS.CLIENT_TIMEOUT };
    waited += interval * 1000;
    await wait(interval * 1000);
  }
}
