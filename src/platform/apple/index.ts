import * as AppleAuthentication from 'expo-apple-authentication';
import { randomUUID } from 'expo-crypto';
import type { Apple } from './types';

const isDismissed = (error: unknown) => (error as { code?: string }).code === 'ERR_REQUEST_CANCELED';

export const apple: Apple = {
  async signIn() {
    const nonce = randomUUID();
    const { EMAIL, FULL_NAME } = AppleAuthentication.AppleAuthenticationScope;
    try {
      const credential = await AppleAuthentication.signInAsync({ requestedScopes: [EMAIL, FULL_NAME], nonce });
      const { user, email, identityToken, authorizationCode } = credential;
      if (!identityToken || !authorizationCode) throw new Error('Apple gave no credential.');
      return { user, nonce, email, identityToken, authorizationCode };
    } catch (error) {
      if (isDismissed(error)) return null;
      throw error;
    }
  },
};
