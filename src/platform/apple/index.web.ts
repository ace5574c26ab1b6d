import { chooseIdentity } from '@/platform/simulatedIdentity';
import type { Apple } from './types';

/**
 * The developer picks one of the sandbox's users. Like Apple, this gives the email address only at the first sign-in.
 */
export const apple: Apple = {
  async signIn() {
    const identity = await chooseIdentity('Apple');
    if (!identity) return null;
    const { email, token, isFirstTime } = identity;
    return {
      user: `apple-${email}`,
      nonce: crypto.randomUUID(),
      email: isFirstTime ? email : null,
      identityToken: token,
      authorizationCode: `code-${token}`,
    };
  },
};
