import type { ClientState, EfilePurpose, EVerifyStage, PrefillImportState, PrefillViewState } from './enums';

/** Who asks, and for which return. */
export interface EriCredentials {
  sid: string;
  /** The assessment year: the one in which the financial year ends. */
  ay: number;
  entity: number;
}

export interface EriError {
  type?: string;
  message?: string;
}

/** A filed return as the tax office lists it. */
export interface FiledReturn {
  /** "R" for a revision. */
  filingTypeCd: string;
  ackNum: string;
  ackDt: string;
  submitTmstmp: string;
  /** Newest first. */
  itrPanDetlList: { itrActivityCd: string; activityDt: string; statusDesc?: string }[];
}

/** What came of a request. `status` says whether it reached what the caller asked for. */
export interface EriResult {
  status: boolean;
  errors: EriError[];
  clientAddedBefore?: boolean;
  clientState?: ClientState;
  importedResult?: object;
  dataImported?: PrefillImportState;
  ackNumber?: string;
  itrsFiled?: FiledReturn[];
}

export type Body = { [field: string]: string | number };

/**
 * What the company that hands in the returns does for the user. Every call resolves with what the company says in the
 * end, and fails when there is no answer.
 */
export interface EriClient {
  addRegClient(body: Body, credentials: EriCredentials, expected: ClientState): Promise<EriResult>;
  prefillClient(
    body: Body,
    credentials: EriCredentials,
    expected: PrefillViewState,
    expectedImport?: PrefillImportState,
  ): Promise<EriResult>;
  eVerify(body: Body, credentials: EriCredentials, stage: EVerifyStage): Promise<EriResult>;
  efile(credentials: EriCredentials, purpose: EfilePurpose): Promise<EriResult>;
  lifeCycleStatus(credentials: EriCredentials): Promise<EriResult>;
}
