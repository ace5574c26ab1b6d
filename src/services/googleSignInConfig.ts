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
