import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppConfig } from '@/app/appConfig';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { isiOS } from '@/services/platformChecks';
import { remoteConfig } from '@/services/remoteConfig';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { AuthButton } from './AuthButton';
import { AuthScreen } from './AuthScreen';
import { EmailForm } from './EmailForm';
import { useLeaveSignIn } from './useLeaveSignIn';
import { useServiceSignIn } from './useServiceSignIn';
import { useTask } from './useTask';
import { isResetLink, openVisitorLink } from './visitorLinks';

const styles = StyleSheet.create({
  or: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin, marginVertical: DIMENS.largeMargin },
  line: { flex: 1 },
});

function Or() {
  return (
    <View style={styles.or}>
      <View style={styles.line}>
        <Divider />
      </View>
      <TextView color={Color.Text3} type={TextType.Body2}>
        or
      </TextView>
      <View style={styles.line}>
        <Divider />
      </View>
    </View>
  );
}

/**
 * Follows a waiting link that needs no account. Links that reset a password are left to `VisitorLinks`, and in the
 * app's main stack the main screen follows all links.
 */
function useWaitingLink() {
  const navigation = useNavigation();
  const { deepLink, updateDeepLink } = useAppConfig();
  const url = deepLink?.path || deepLink?.url;
  useEffect(() => {
    if (navigation.stackKey === RouteNames.APP_ROUTE) return;
    if (url && !isResetLink(url) && openVisitorLink(url, navigation)) updateDeepLink(null);
  }, [url]);
}

/** The first screen for signing in and signing up. */
export default function GmailLogin02() {
  const navigation = useNavigation();
  const { busy, start } = useTask();
  const { byGoogle, byApple } = useServiceSignIn(start);
  const leave = useLeaveSignIn();
  useWaitingLink();
  const hasBudgetLink = remoteConfig().budget?.enableLoginScreenCta === true;

  return (
    <AuthScreen
      busy={busy}
      footer={
        hasBudgetLink && (
          <AuthButton
            label="See what the budget changes for you"
            mode="text"
            onPress={() => navigation.navigate(RouteNames.BUDGET_ROUTE)}
          />
        )
      }
      onBack={leave}
      subtitle="For your funds and your tax return."
      title="Sign in or sign up"
    >
      <EmailForm start={start} />
      <Or />
      <AuthButton label="Continue with Google" leftIcon="google" mode="outlined" onPress={byGoogle} />
      {isiOS() && <AuthButton label="Continue with Apple" leftIcon="apple" mode="outlined" onPress={byApple} />}
    </AuthScreen>
  );
}
