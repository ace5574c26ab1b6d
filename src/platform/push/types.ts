/** A data message as the push service delivers it; only its texts are read. */
export interface PushMessage {
  data?: Record<string, string>;
}

export interface PushService {
  /** Rejects where the push service is not set up. */
  getToken(): Promise<string>;
  /** Nothing that is sent to the present token arrives any more; the next one is asked for as the first was. Needs a connection. */
  forgetToken(): Promise<void>;
  onTokenRefresh(listener: (token: string) => void): () => void;
  /** Messages that arrive while the app is open. */
  onMessage(listener: (message: PushMessage) => void): () => void;
  /** Set once, when the scripts load: the system may start them for one message, without any screen. */
  setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void;
}
