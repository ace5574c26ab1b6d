export interface AppleIdentity {
  user: string;
  nonce: string;
  identityToken: string;
  authorizationCode: string;
  /** Told at the first sign-in only, and possibly as a relay address. */
  email: string | null;
}

export interface Apple {
  /** Shows Apple's sheet; null when the user dismisses it. Any other failure rejects. */
  signIn(): Promise<AppleIdentity | null>;
}
