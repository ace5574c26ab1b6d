export interface GoogleSignInConfig {
  /** Google issues the credential for this client, so that the server can check it. */
  webClientId: string;
  iosClientId: string;
  /** Also requests a code with which the server can act for the user later. */
  offlineAccess: boolean;
  hostedDomain: string;
  loginHint: string;
  accountName: string;
  forceCodeForRefreshToken?: boolean;
  scopes?: string[];
}

export interface GoogleIdentity {
  email: string;
  name: string | null;
  /** Address of the user's picture. */
  photo: string | null;
  idToken: string;
  serverAuthCode: string | null;
}

/** Sign-in with a Google account. A configuration applies to the whole app until the next one. */
export interface Google {
  configure(config: GoogleSignInConfig): void;
  /** Shows the account chooser; null when the user dismisses it. Any other failure rejects. */
  signIn(): Promise<GoogleIdentity | null>;
  /** Also withdraws the permissions that the user has given, so that the next sign-in offers every account. */
  signOut(): Promise<void>;
}
