export interface AppleIdentity {
  user: string;
  nonce: string;
  identityToken: string;
  authorizationCode: string;
  /** Only given at the first sign-in, and possibly a relay address. */
  email: string | null;
}

export interface Apple {
  /** Shows Apple's sheet; null when the user dismisses it. Any other failure rejects. */
  signIn(): Promise<AppleIdentity | null>;
}
