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
    // The service must be configured first, and the user may have signed in during an earlier run of the app.
    GoogleSignin.configure();
    // Rejects offline, and if the user has signed in another way. The device forgets the account in any case.
    await GoogleSignin.revokeAccess().catch(() => undefined);
    await GoogleSignin.signOut();
  },
};
