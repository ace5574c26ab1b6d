import type { ClientState, EfilePurpose, EVerifyStage, PrefillImportState, PrefillViewState } from './enums';

/** The session, and the return that a request is about. */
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

/** Result of a request. `status` is true if it succeeded. */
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
 * Client of the intermediary: the company that files returns with the tax office for the user. Every call resolves with
 * the final answer, and rejects if there is none.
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
