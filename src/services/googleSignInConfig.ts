import type { GoogleSignInConfig } from '@/platform/google/types';
import { settings } from './settings';

/** The configuration for signing in with Google. The import of mails adds its own scope to a copy. */
export const googleSignInConfig: GoogleSignInConfig = {
  webClientId: settings.GOOGLE_WEB_CLIENT,
  offlineAccess: true,
  hostedDomain: '',
  loginHint: '',
  accountName: '',
  iosClientId: settings.GOOGLE_IOS_CLIENT,
};

/** Permission to read mails and nothing else: the import of funds searches the user's mailbox for statements. */
export const GMAIL_READ_SCOPE = 'https://www.googleapis.com/auth/gmail.readonly';
