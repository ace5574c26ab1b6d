import type { GoogleSignInConfig } from '@/platform/google/types';
import { settings } from './settings';

/** What signing in by Google is configured with. Whoever needs more of Google extends it for the moment. */
export const googleSignInConfig: GoogleSignInConfig = {
  webClientId: settings.GOOGLE_WEB_CLIENT,
  offlineAccess: true,
  hostedDomain: '',
  loginHint: '',
  accountName: '',
  iosClientId: settings.GOOGLE_IOS_CLIENT,
};

/** Leave to read mails and nothing more: importing funds finds their statements in the user's mailbox. */
export const GMAIL_READ_SCOPE = 'https://www.googleapis.com/auth/gmail.readonly';
