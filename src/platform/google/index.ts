import { GoogleSignin } from '@react-native-google-signin/google-signin';
import type { Google } from './types';

export const google: Google = {
  configure: (config) => GoogleSignin.configure(config),
  async signIn() {
    await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
    const answer = await GoogleSignin.signIn();
    if (answer.type !== 'success') return null;
    const { user, idToken, serverAuthCode } = answer.data;
    if (!idToken) throw new Error('Google gave no credential.');
    return { email: user.email, name: user.name, photo: user.photo, idToken, serverAuthCode };
  },
  async signOut() {
    // The service answers nothing before it is configured, and this run of the app may not have signed in.
    GoogleSignin.configure();
    // Rejects offline, and for somebody who came another way; the device forgets the account all the same.
    await GoogleSignin.revokeAccess().catch(() => undefined);
    await GoogleSignin.signOut();
  },
};
