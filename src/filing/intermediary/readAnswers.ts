import { type ClientState, EfilePurpose, PrefillImportState, type PrefillViewState, TaskStatus } from './enums';
import type { EriError, EriResult, FiledReturn } from './types';

/** An answer of the intermediary. With an `identifier`, the work is still running. */
export interface EriAnswer {
  identifier?: string | null;
  targetActionToCheck?: string;
  millisecondsForWait?: number | null;
  extraParams?: { step?: number; evcMode?: number; filingId?: string | number } | null;
  currentState?: number | null;
  errorType?: string | null;
  errorMessage?: string | null;
  departmentErrorCode?: string | null;
  prefilledResult?: { status: number; importedResultsVontra?: { status?: string } | null } | null;
  task?: { status?: number } | null;
  data?: {
    isSuccessful?: boolean;
    messages?: { code?: string; desc?: string }[] | null;
    acknowledgementNo?: string | null;
    errorMessage?: string | null;
    itrStatus?: FiledReturn[] | null;
  } | null;
  downloadJsonStatus?: string | null;
}

const reached = (more: Partial<EriResult> = {}): EriResult => ({ status: true, errors: [], ...more });
const missed = (errors: EriError[], more: Partial<EriResult> = {}): EriResult => ({ status: false, errors, ...more });

export const UNKNOWN_RESPONSE = 'UNKNOWN_RESPONSE';
const unknownResponse = () => missed([{ type: UNKNOWN_RESPONSE }]);
const apiError = (message: string | null | undefined) => missed([{ type: 'API_ERROR', message: message ?? undefined }]);

const portalErrors = (messages: NonNullable<EriAnswer['data']>['messages']): EriError[] =>
  (messages ?? []).map(({ code, desc }) => ({ type: code, message: desc }));

/** The user already is a client of the intermediary. No further steps follow. */
export const isClientAlready = ({ extraParams }: EriAnswer): boolean => extraParams?.step === 1;

export function readRegistration(answer: EriAnswer, expected: ClientState): EriResult {
  const { currentState, departmentErrorCode, errorMessage } = answer;
  if (isClientAlready(answer)) return reached({ clientAddedBefore: true });
  if (!currentState) return unknownResponse();
  if (currentState === expected) return reached({ clientState: currentState });
  const errors = errorMessage ? [{ type: departmentErrorCode ?? 'API_ERROR', message: errorMessage }] : [];
  return missed(errors, { clientState: currentState });
}

export function readPrefill(
  { currentState, errorType, errorMessage, prefilledResult }: EriAnswer,
  expected: PrefillViewState,
  expectedImport?: PrefillImportState,
): EriResult {
  if (!currentState) return unknownResponse();
  if (currentState !== expected) {
    return missed([{ type: errorType ?? undefined, message: errorMessage ?? undefined }]);
  }
  // Only the answer to a request for a code has no data.
  if (!prefilledResult) return expectedImport === undefined ? reached() : unknownResponse();
  const { status, importedResultsVontra } = prefilledResult;
  if (status === expectedImport) {
    return reached({ importedResult: importedResultsVontra ?? {}, dataImported: status });
  }
  const error = { type: PrefillImportState[status], message: importedResultsVontra?.status };
  return missed([error], { dataImported: status });
}

export function readEVerification({ task, data, errorMessage }: EriAnswer): EriResult {
  if (task?.status === TaskStatus.Failure) return apiError(errorMessage);
  if (!data) return unknownResponse();
  return data.isSuccessful ? reached() : missed(portalErrors(data.messages));
}

const jsonStatusFor: { [purpose: number]: string } = {
  [EfilePurpose.ValidateJsonForPaywall]: 'RedirectToPaywall',
  [EfilePurpose.DownloadJson]: 'Successful',
};

export function readEfiling({ errorMessage, downloadJsonStatus, data }: EriAnswer, purpose: EfilePurpose): EriResult {
  if (errorMessage) return apiError(errorMessage);
  if (downloadJsonStatus) {
    const isWanted = jsonStatusFor[purpose] === downloadJsonStatus;
    return isWanted ? reached({ ackNumber: '' }) : missed([{ type: downloadJsonStatus }]);
  }
  if (!data) return unknownResponse();
  if (data.isSuccessful) return reached({ ackNumber: data.acknowledgementNo ?? '' });
  return data.messages ? missed(portalErrors(data.messages)) : apiError(data.errorMessage);
}

export function readLifeCycle({ task, data, errorMessage }: EriAnswer): EriResult {
  if (task?.status === TaskStatus.Failure) return apiError(errorMessage);
  if (!data) return unknownResponse();
  return data.isSuccessful ? reached({ itrsFiled: data.itrStatus ?? [] }) : missed(portalErrors(data.messages));
}
