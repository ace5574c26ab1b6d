/**
 * The app's own native part. A module is absent where the phone's build lacks it, and callers tolerate that.
 * A failed operation rejects; where a failure has a kind, it is the error's `code`.
 */
export interface PhoneVerification {
  /** The number that the user picks from the system's list; rejects if the user closes the list. */
  showPhoneNumberChooser(): Promise<string>;
}

/** Reads one-time codes: each message arrives as the event "ONE_TAP_SMS_RETRIEVED". */
export interface OneTapVerification {
  startNativeSmsListener(): Promise<void>;
  stopNativeSmsListener(): Promise<void>;
}

export interface InAppUpdate {
  isUpdateAvailable(): Promise<boolean>;
  /** Immediate: the store's own blocking update. Otherwise resolves once the update is downloaded. */
  startInAppUpdate(immediate: boolean): Promise<unknown>;
  installPendingAppUpdate(): void;
  hasPendingAppUpdateInstalls(): Promise<boolean>;
}

interface Captcha {
  base64Value: string;
}

export interface ItrPrefillXml {
  fetchCaptcha(): Promise<Captcha>;
  downloadXml(pan: string, password: string, captcha: string, assessmentYear: string): Promise<{ xml: string }>;
}

export interface ItrEverification {
  submitAckAndGenerateAadhaarOtp(first: string, second: string, assessmentYear: string): Promise<unknown>;
  submitAadhaarOtp(otp: string): Promise<{ status: string }>;
}

export interface ItrRefund {
  itrRefundStatus: string;
  modeOfPayment: string;
  referenceNumber: string;
  status: string;
  accountNumber: string;
  date: string;
}

export interface ItrRefundStatus {
  fetchRefundCaptcha(): Promise<Captcha>;
  checkItrRefundStatus(pan: string, assessmentYear: string, captcha: string): Promise<ItrRefund>;
}

export interface ItrStatus {
  fetchItrStatusCaptcha(): Promise<Captcha>;
  checkItrStatus(pan: string, acknowledgementNumber: string, captcha: string): Promise<{ itrStatus: string }>;
}

/** One session on the income-tax portal. Each answer is the JSON text of {status, errors: [{type, message}]}. */
export interface ItrEfile {
  login(userId: string, password: string, signInToken: string, assessmentYear: number): Promise<string>;
  validate(): Promise<string>;
  generateOtp(): Promise<string>;
  submitOtp(otp: string): Promise<string>;
  /** Its answer also has `ackNumber`. */
  efileAndEverify(): Promise<string>;
}

export interface NotificationEvents {
  pushNotificationViewEvent(data: Record<string, unknown>): void;
  pushNotificationClickedEvent(data: Record<string, unknown>): void;
}

export interface PhoneLockAuthentication {
  checkIfDeviceIsSecure(): Promise<boolean>;
  /** Shows the phone's unlock prompt. Its start and its outcome arrive as the event "onAuthenticatedResult". */
  authenticateApp(): void;
}

export interface SplashScreen {
  hide(): Promise<void>;
}

export interface NativeEvents {
  ONE_TAP_SMS_RETRIEVED: { sms: string };
  /** `isPopUpShown` is true while the prompt is open; the last event has it false and contains the outcome. */
  onAuthenticatedResult: { isPopUpShown: boolean; isAuthenticated: boolean };
}
