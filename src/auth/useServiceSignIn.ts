import { useApolloClient } from '@apollo/client/react';
import { LoginUsingAppleDocument, LoginUsingGoogleDocument } from '@/api/documents/account.generated';
import { apple } from '@/platform/apple';
import { google } from '@/platform/google';
import { toast } from '@/platform/toast';
import { googleSignInConfig } from '@/services/googleSignInConfig';
import { settings } from '@/services/settings';
import { appleAddress } from './appleAddress';
import { useFinishSignIn } from './useFinishSignIn';
import type { useTask } from './useTask';

const failedText = (service: string) => `${service} could not sign you in. Please try again or use your email.`;

/** Signs in with a Google or Apple account. Dismissing the dialog changes nothing and shows no message. */
export function useServiceSignIn(start: ReturnType<typeof useTask>['start']) {
  const client = useApolloClient();
  const finish = useFinishSignIn();

  const runGoogle = async () => {
    // The import of mails asks Google for more permissions, which must not be requested here.
    google.configure(googleSignInConfig);
    const identity = await google.signIn();
    if (!identity) return;
    const { idToken, email, name, photo } = identity;
    const variables = { idToken, clientId: settings.GOOGLE_WEB_CLIENT };
    const { data } = await client.mutate({
      mutation: LoginUsingGoogleDocument,
      variables,
      fetchPolicy: 'no-cache',
    });
    await finish({ answer: data?.loginUsingGoogle, email, name, photo });
  };

  const runApple = async () => {
    const identity = await apple.signIn();
    if (!identity) return;
    const email = await appleAddress(identity);
    if (!email) {
      toast.show({ text: 'Apple did not share your email. Please sign in another way.', type: 'warning' });
      return;
    }
    const { nonce, user, identityToken: jwtToken, authorizationCode: authorisationCode } = identity;
    const { data } = await client.mutate({
      mutation: LoginUsingAppleDocument,
      variables: { nonce, user, jwtToken, email, authorisationCode },
      fetchPolicy: 'no-cache',
    });
    await finish({ answer: data?.loginUsingApple, email });
  };

  return {
    byGoogle: () => start({ saying: 'Signing in with Google …', run: runGoogle, whenFailed: failedText('Google') }),
    byApple: () => start({ saying: 'Signing in with Apple …', run: runApple, whenFailed: failedText('Apple') }),
  };
}
