import { keepRecord } from '@/platform/recorded';
import { chooseIdentity } from '@/platform/simulatedIdentity';
import type { Google } from './types';

let client: string | undefined;

/** The developer picks one of the sandbox's users, or types another address for a new account. */
export const google: Google = {
  configure({ webClientId }) {
    client = webClientId;
  },
  async signIn() {
    if (!client) throw new Error('Google gave no credential.');
    const identity = await chooseIdentity('Google');
    if (!identity) return null;
    const { email, name, token } = identity;
    return { email, name: name || null, photo: null, idToken: token, serverAuthCode: `code-${token}` };
  },
  signOut: async () => keepRecord('google', 'signedOut', null),
};
