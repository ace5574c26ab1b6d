/** A data message as the push service delivers it; only its texts are read. */
export interface PushMessage {
  data?: Record<string, string>;
}

export interface PushService {
  /** Rejects if the push service is not set up. */
  getToken(): Promise<string>;
  /** Makes the current token invalid; `getToken` then returns a new one. Needs a connection. */
  forgetToken(): Promise<void>;
  onTokenRefresh(listener: (token: string) => void): () => void;
  /** Messages that arrive while the app is open. */
  onMessage(listener: (message: PushMessage) => void): () => void;
  /** Call it once, when the JavaScript is loaded: the system may start it for a single message, without any screen. */
  setBackgroundMessageHandler(handler: (message: PushMessage) => Promise<void>): void;
}
