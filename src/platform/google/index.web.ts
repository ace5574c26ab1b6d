import { chooseIdentity } from '@/platform/simulatedIdentity';
import type { Google } from './types';

/** The developer picks one of the sandbox's users, or types another address for a new account. */
export const google: Google = {
  configure: () => undefined,
  async signIn() {
    const identity = await chooseIdentity('Google');
    if (!identity) return null;
    const { email, name, token } = identity;
    return { email, name: name || null, photo: null, idToken: token, serverAuthCode: `code-${token}` };
  },
  signOut: async () => undefined,
};
