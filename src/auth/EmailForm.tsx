import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { View } from 'react-native';
import { VerifyUserDocument } from '@/api/documents/account.generated';
import { useForm } from '@/app/forms/useForm';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { checkEmailValidity } from '@/services/validators';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthField } from './AuthField';
import type { useTask } from './useTask';

interface EmailFormProps {
  start: ReturnType<typeof useTask>['start'];
  autoFocus?: boolean;
}

/** Asks for the e-mail address. If it has an account, the next screen signs in, otherwise it signs up. */
export function EmailForm({ start, autoFocus = false }: EmailFormProps) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const form = useForm({ email: '' });
  const { email } = form.values;
  // No error is shown while the address is typed for the first time.
  const [isGiven, setGiven] = useState(false);
  const { fields, isValid } = form.check({
    email: () => !checkEmailValidity(email) && (email && isGiven ? 'Please enter a valid email ID' : true),
  });

  const submit = () => {
    setGiven(true);
    if (!isValid) return;
    start({
      saying: 'Looking for your account …',
      async run() {
        const variables = { username: email };
        const { data } = await client.query({ query: VerifyUserDocument, variables, fetchPolicy: 'no-cache' });
        const { success = false, externalId = null } = data?.verifyUser ?? {};
        FunnelMetrics.setLoggedOutFlowEmail(email);
        navigation.navigate(RouteNames.NEW_PASSWORD_ROUTE, { isExistingUser: success, email, externalId });
      },
    });
  };

  return (
    <View>
      <AuthField
        autoComplete="username"
        autoFocus={autoFocus}
        holds="address"
        inputMode="email"
        label="Email ID"
        onSubmitEditing={submit}
        returnKeyType="next"
        textContentType="username"
        {...fields.email}
        onBlur={() => setGiven(true)}
      />
      <View style={{ marginTop: DIMENS.largeMargin }}>
        <AuthButton disabled={!isValid} label="Continue" onPress={submit} />
      </View>
    </View>
  );
}
