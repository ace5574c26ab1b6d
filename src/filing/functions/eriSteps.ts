import { readFailure } from '@/api/failure';
import { FilingImplModule, OutcomeUnknown, SentAgain } from '@/filing/intermediary/client';
import { credentialsFor } from '@/filing/intermediary/credentials';
import { DummyFilingError, FilingTestModule } from '@/filing/intermediary/fakeClient';
import type { EriClient, EriCredentials, EriError, EriResult } from '@/filing/intermediary/types';
import { names } from '@/filing/names';
import { EVENT_API_ERROR, EVENT_API_RESPONSE } from '@/names/events';
import { EventType } from '@/names/tracking';
import { OFFLINE_TEXT } from '@/services/offlineNotice';
import { returnChanged } from '@/workflow/changes';
import type { KestrilInstance } from '@/workflow/types';
import { makeAToast, trackEvent } from './tracking';

/** An error as the canvases show it. */
export interface FilingErrorEntry {
  key: string;
  code: string;
  wording: string;
}

const EXCEPTION_TEXT =
  'We observed an unusual technical error while processing this request. Please try again in sometime.';

export const UNKNOWN_TEXT = 'We do not know yet whether this has worked. Please look again in a moment.';

const textOf = (error: unknown) => {
  if (error instanceof OutcomeUnknown) return UNKNOWN_TEXT;
  return readFailure(error).kind === 'offline' ? OFFLINE_TEXT : EXCEPTION_TEXT;
};

export const errorEntries = (errors: EriError[]): FilingErrorEntry[] =>
  errors.map(({ type = '', message = '' }) => ({ key: type, code: type && `[${type}]`, wording: message }));

export const exceptionEntry = (type: string, message = EXCEPTION_TEXT) => errorEntries([{ type, message }]);

const FAKE_WAIT_MS = 4000;

export const filingModule = (useFake = false, outcome = DummyFilingError.SUCCESS): EriClient =>
  useFake ? new FilingTestModule(outcome, FAKE_WAIT_MS) : new FilingImplModule();

/** One kind of request: its name in analytics, and the statuses that it writes for the canvas. */
export interface Step {
  api?: string;
  suffix?: string;
  status: { inProgress: string; success: string; errors: string; failure: string };
  exception: string;
  /** Toast after success if the user has left the canvas. Absent if the request only prepares another step. */
  done?: string;
}

/** Builds the statuses from a word: `ADD_CLIENT_SUCCESS` and so on. Some steps use a longer word for their results. */
export const stepOf = (api: string, suffix: string, word: string, resultWord = word): Step => ({
  api,
  suffix,
  status: {
    inProgress: `${word}_IN_PROGRESS`,
    success: `${resultWord}_SUCCESS`,
    errors: `${resultWord}_ERRORS`,
    failure: `${resultWord}_FAILURE`,
  },
  exception: `${word}_EXCEPTION`,
});

const ENDINGS = { Process: 'under_process', Success: 'success', Error: 'errors', Failure: 'exception' } as const;

/** Records the status of a request. The tax office's messages and the user's data stay out of analytics. */
export function trackApiEventStatus(
  runtime: KestrilInstance,
  apiStatus: keyof typeof ENDINGS,
  { api, suffix }: Pick<Step, 'api' | 'suffix'>,
  result?: EriResult,
): void {
  const errors = result?.errors.map(({ type }) => type);
  const extraInfo = {
    label: apiStatus === 'Error' && errors ? JSON.stringify(errors) : '',
    action: ['efiling', suffix, ENDINGS[apiStatus]].filter(Boolean).join('_'),
    api: api ? `e-Filing-${api}` : 'e-Filing',
    apiStatus,
  };
  const eventName = apiStatus === 'Error' || apiStatus === 'Failure' ? EVENT_API_ERROR : EVENT_API_RESPONSE;
  const { status, dataImported } = result ?? {};
  const metabaseData = result && { response: { status, errors, dataImported } };
  trackEvent(runtime, { eventInfo: { eventName, extraInfo, metabaseData }, eventType: EventType.View });
}

export type SendStep = (client: EriClient, credentials: EriCredentials) => Promise<EriResult>;

/**
 * Sends a request and writes its status for the canvas. Resolves with null if there was no answer. The status changes
 * before the first `await`: a canvas that is painted meanwhile must not send the request again.
 */
export async function runStep(runtime: KestrilInstance, step: Step, ask: SendStep): Promise<EriResult | null> {
  const toastIfLeft = (text: string) => {
    if (step.done && !runtime.isCurrent) makeAToast(text);
  };
  const toastFailureIfLeft = (text: string) => toastIfLeft(`Your tax return: ${text}`);
  trackApiEventStatus(runtime, 'Process', step);
  runtime.setToCanvasStore(names.addClientStatus, step.status.inProgress);
  try {
    const result = await ask(filingModule(), await credentialsFor(runtime));
    trackApiEventStatus(runtime, result.status ? 'Success' : 'Error', step, result);
    runtime.setToCanvasStore(names.addClientStatus, result.status ? step.status.success : step.status.errors);
    if (!result.status) runtime.setToCanvasStore(names.addClientErrors, errorEntries(result.errors));
    if (result.status) toastIfLeft(step.done ?? '');
    else toastFailureIfLeft(result.errors[0]?.message ?? EXCEPTION_TEXT);
    if (result.status && !runtime.isOnView) returnChanged.notifyChanged();
    return result;
  } catch (error) {
    const text = textOf(error);
    trackApiEventStatus(runtime, 'Failure', step);
    runtime.setToCanvasStore(names.addClientStatus, step.status.failure);
    runtime.setToCanvasStore(names.addClientErrors, exceptionEntry(step.exception, text));
    if (!(error instanceof SentAgain)) toastFailureIfLeft(text);
    return null;
  }
}
