import { remoteConfiguration } from '@/platform/remoteConfig';
import { settings } from './settings';

/** The app's switches, limits and texts that can change without a new build. Any of them may be missing. */
export interface RemoteConfig {
  splashVersion?: number;
  enableGmailOniOS?: boolean;
  disableOTPFlow?: boolean;
  /** Codes go out by WhatsApp, too, when a user asks for another one. */
  otpChannels?: { whatsapp?: boolean };
  /** False brings the older fund page back. */
  showNewFundPage?: boolean;
  importFunds?: { upload?: boolean; forward?: boolean; auto?: boolean };
  investPageTncDefaultState?: boolean;
  pennyDropConfig?: { maxDuration: number; interval: number; errorThreshold: number };
  personalDetailsCompletionConfig?: { caption: string; subtitle: string; buttonCTA: string };
  ratingConfig?: {
    isRatingSheetEnabled?: boolean;
    isPlayStoreRatingEnabled?: boolean;
    nudgeOnly?: boolean;
    pauseSeconds?: number;
    relaunchSeconds?: number;
    deepSleepSeconds?: number;
  };
  appShareConfig?: {
    inAppShareEnabled?: boolean;
    message?: string;
    title?: string;
    subject?: string;
    profileShareMessage?: string;
  };
  budget?: { title?: string; url?: string; shareText?: string; shareUrl?: string; enableLoginScreenCta?: boolean };
}

interface RemoteDocument<T> {
  /** Empty unless the document could be read. */
  values: Partial<T>;
  state: 'absent' | 'damaged' | 'read';
}

function parse<T>(text: string): RemoteDocument<T> {
  if (!text) return { values: {}, state: 'absent' };
  try {
    const values: unknown = JSON.parse(text);
    if (values && typeof values === 'object') return { values, state: 'read' };
  } catch {
    // The state "damaged" says so.
  }
  return { values: {}, state: 'damaged' };
}

/** Reads a parameter that holds JSON, and parses it again only when its text has changed. */
export function remoteDocument<T extends object>(name: string): () => RemoteDocument<T> {
  let text = '';
  let document = parse<T>(text);
  return () => {
    const current = remoteConfiguration.text(name);
    if (current !== text) {
      text = current;
      document = parse(text);
      if (document.state === 'damaged') console.warn(`The remote configuration "${name}" cannot be read.`);
    }
    return document;
  };
}

/** For callers that must tell a damaged document from a missing one. */
export const remoteConfigDocument = remoteDocument<RemoteConfig>(settings.REMOTE_CONFIG_KEY);

/** The configuration in force; an empty record while there is none. */
export const remoteConfig = (): RemoteConfig => remoteConfigDocument().values;
