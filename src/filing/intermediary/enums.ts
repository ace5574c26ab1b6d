/**
 * Numbers in the intermediary's API. The names matter, too: the stage of an e-verification is the path of its request,
 * and canvases test the outcome of an import by its name.
 */
export enum ClientState {
  /** Sent to begin. Received, it counts as no state at all. */
  AddClientNotInitiated,
  /** The tax office does not know this PAN yet. */
  ClientNotRegisteredOnPortal,
  OtpSentForAddClient,
  FailedToSendOtp,
  OtpSentForRegisterClient,
  ClientAdded,
  ClientAddFailed,
  WaitScreen,
  OtpSentForPrefillDataClient,
  OtpSentForPrefillData,
}

export enum TaskStatus {
  Initiated,
  InProgress,
  Successful,
  Failure,
  Timeout,
}

export enum PrefillViewState {
  /** Sent to begin. Received, it counts as no state at all. */
  NotInit,
  OtpSentForPrefill,
  FailedToSendOtp,
  DataImported,
  DataImportFailed,
  WaitScreen,
}

export enum PrefillImportState {
  EmptyOrNoFile,
  LoginFailed,
  NothingImported,
  PanMismatch,
  ImportedSuccessfully,
  XmlDeserializationFailed,
}

/** Who sends the one-time code. */
export enum OtpSource {
  Aadhaar,
  /** The tax office's own site. */
  Efiling,
}

/** Who sends the code of an e-verification. */
export enum EvcMode {
  Aadhaar,
  BankEvc,
  DematEvc,
}

export enum EVerifyStage {
  UpdateEvc,
  GenerateEvc,
  ValidateEvc,
}

export enum EfilePurpose {
  DownloadJson,
  SubmitJsonViaEri,
  ValidateJsonForPaywall,
}

/** Names that canvases use for the ways to receive a code. */
export const AADHAAR_OTP = 'AADHAAR_OTP';
export const IT_DEPT_OTP = 'IT_DEPT_OTP';
export const BANK_AC_OTP = 'BANK_AC_OTP';
export const DEMAT_A_OTP = 'DEMAT_A_OTP';
