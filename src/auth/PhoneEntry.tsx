import { useApolloClient } from '@apollo/client/react';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { UpdateUserDetailDocument } from '@/api/documents/account.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { AUTH_KEY } from '@/names/storageKeys';
import { PhoneVerificationModule } from '@/platform/nativeModules';
import { FunnelMetrics } from '@/services/funnelMetrics';
import { isAndroid, isNonProd } from '@/services/platformChecks';
import { settings } from '@/services/settings';
import { retrieveData } from '@/services/storage';
import { mobileDigits, PHONE_LENGTH } from '@/services/typedText';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthField } from './AuthField';
import { AuthScreen } from './AuthScreen';
import { COUNTRY_CODE, leavePhoneCheck } from './phoneProof';
import { useTask } from './useTask';

const styles = StyleSheet.create({
  number: { flexDirection: 'row', alignItems: 'flex-end' },
  country: { fontSize: 30, lineHeight: 44, marginRight: DIMENS.mediumMargin },
  digits: { flex: 1 },
  button: { marginTop: DIMENS.largeMargin },
});

async function startFunnel() {
  FunnelMetrics.init('Vontra', settings.TALLIX_BASE_URL, await retrieveData(AUTH_KEY));
}

/** Asks for the mobile number and passes it to the screen that verifies it. */
export function PhoneEntry({ otpRoute }: { otpRoute: 'VERIFY_OTP_ROUTE' | 'VERIFY_OTP_ROUTE_OLD' }) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const { onInfoSaved, triggeredFrom, isSkipNowDisabled = false } = useParams<'MOBILE_VERIFICATION_ROUTE'>();
  const [phone, setPhone] = useState('');
  const { busy, start } = useTask();
  const isComplete = phone.length === PHONE_LENGTH;
  const leave = () => leavePhoneCheck(navigation);

  useEffect(() => {
    startFunnel().catch(console.warn);
    if (!isAndroid()) return;
    const chosen = PhoneVerificationModule?.showPhoneNumberChooser();
    // Dismissing the list is no error, and a number that the user has begun to type is kept.
    chosen?.then((number) => setPhone((typed) => typed || mobileDigits(number))).catch(() => undefined);
  }, []);

  const submit = () => {
    if (isComplete) navigation.navigate(otpRoute, { phoneNo: phone, onInfoSaved, triggeredFrom });
  };
  const saveUnproved = () =>
    start({
      saying: 'Saving …',
      async run() {
        const variables = { userDetail: { userPersonalDetails: { phone } } };
        await client.mutate({ mutation: UpdateUserDetailDocument, variables, fetchPolicy: 'no-cache' });
        leave();
      },
    });

  return (
    <AuthScreen
      busy={busy}
      footer={isNonProd() && <AuthButton label="SKIP(Visible only for testers)" mode="text" onPress={saveUnproved} />}
      onBack={navigation.stackKey === RouteNames.APP_ROUTE ? () => navigation.pop() : undefined}
      subtitle="We send you a code to make sure that it is yours."
      title="Verify your mobile number"
    >
      <View style={styles.number}>
        <TextView style={styles.country}>{COUNTRY_CODE}</TextView>
        <View style={styles.digits}>
          <AuthField
            autoComplete="tel-national"
            autoFocus
            holds="phone"
            inputMode="numeric"
            label="Mobile number"
            onChangeText={setPhone}
            onSubmitEditing={submit}
            returnKeyType="next"
            textContentType="telephoneNumber"
            value={phone}
          />
        </View>
      </View>
      <View style={styles.button}>
        <AuthButton disabled={!isComplete} label="Continue" onPress={submit} />
      </View>
      {!isSkipNowDisabled && <AuthButton label="Skip now" mode="text" onPress={leave} />}
    </AuthScreen>
  );
}
