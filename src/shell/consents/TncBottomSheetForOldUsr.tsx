import { useApolloClient } from '@apollo/client/react';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useSignOut } from '@/app/session/useSignOut';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { USER_CONSENT } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { logError } from '@/services/errors';
import { storeData } from '@/services/storage';
import { BottomSheet, Button, Icon, Loader, TextView, Touchable } from '@/ui/kit';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { acceptConsents, consentsInForce } from './acceptConsents';

interface TncBottomSheetForOldUsrProps {
  open: boolean;
  onAgreed: () => void;
  /** The user goes to read the terms. */
  onRead: () => void;
}

const HEADER = 'Terms and Condition Update';
const RADIUS = 30;
/** After this time the user can go on without the server's response. */
const LONG_MS = 5000;

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    padding: 24,
    gap: 16,
    borderTopLeftRadius: RADIUS,
    borderTopRightRadius: RADIUS,
    backgroundColor: COLORS.white,
  },
  centred: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
  stretched: { alignSelf: 'stretch' },
});

const press = (eventName: string, label: string) => ({ eventName, extraInfo: { label, header: HEADER } });

/** Asks a user who signed up before the current terms to agree to them or sign out. */
export default function TncBottomSheetForOldUsr({ open, onAgreed, onRead }: TncBottomSheetForOldUsrProps) {
  const navigation = useNavigation();
  const client = useApolloClient();
  const signOut = useSignOut();
  const errorToast = useErrorToast();
  const [isSending, setSending] = useState(false);
  const isLong = useIsSlow(isSending, LONG_MS);

  const showFailure = () => {
    const text = withSubject(navigation, HEADER, 'We could not note your answer. Please try again.');
    errorToast.show({ text, type: 'danger' });
  };
  const accept = async () => {
    setSending(true);
    try {
      const inForce = await consentsInForce(client);
      if (!(await acceptConsents(client, inForce, inForce))) return showFailure();
      await storeData(USER_CONSENT, 'true');
      errorToast.dismiss();
      onAgreed();
    } catch (error) {
      logError(error, { message: HEADER });
      showFailure();
    } finally {
      setSending(false);
    }
  };

  const read = () => {
    recordPress(press(EVENT_TEXT_CLICKED, 'Consent'));
    onRead();
    navigation.navigate(RouteNames.CONSENT_SCREEN_ROUTE, { isUserLoggedIn: true });
  };

  if (isSending) {
    // If the request fails, the sheet comes up again.
    if (isLong) return null;
    return (
      <View style={StyleSheet.absoluteFill}>
        <Loader />
      </View>
    );
  }
  return (
    <BottomSheet
      borderRadius={RADIUS}
      closeOnPressBack={false}
      closeOnPressMask={false}
      open={open}
      trackingData={{ extraInfo: { label: HEADER } }}
    >
      <Ground is="light">
        <View style={styles.card}>
          <TextView color={Color.Text11} type={TextType.Action}>
            Terms and Conditions update
          </TextView>
          <Icon color={Color.Cta1} name="document" size={72} />
          <TextView color={Color.Text11} style={styles.centred} type={TextType.Subtitle3}>
            {'Our '}
            <LinkText onPress={read}>Terms and Conditions</LinkText>
            {' & '}
            <LinkText onPress={read}>Privacy policy</LinkText>
            {' have been recently updated. Please review and agree to our updated terms and conditions to continue.'}
          </TextView>
          <View style={styles.stretched}>
            <Button
              label="Accept & Continue"
              onPress={accept}
              trackingData={press(EVENT_BUTTON_CLICKED, 'Accept & Continue')}
            />
          </View>
          <Touchable onPress={signOut} trackingData={press(EVENT_TEXT_CLICKED, 'No, Thanks & Log me out')}>
            <TextView color={Color.Cta1} type={TextType.Action}>
              No, Thanks
            </TextView>
          </Touchable>
          <TextView color={Color.Text11} style={styles.centred} type={TextType.Label4}>
            You will be logged out on clicking 'No, thanks'
          </TextView>
        </View>
      </Ground>
    </BottomSheet>
  );
}

function LinkText({ children, onPress }: { children: string; onPress: () => void }) {
  return (
    <TextView
      accessibilityRole="link"
      color={Color.Text11}
      onPress={onPress}
      style={styles.link}
      type={TextType.Subtitle3}
    >
      {children}
    </TextView>
  );
}
