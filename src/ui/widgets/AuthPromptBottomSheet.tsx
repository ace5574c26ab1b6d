import { useRef, useState } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import type { Navigation } from '@/app/navigation/types';
import { useNavigation } from '@/app/navigation/useNavigation';
import { signInRoute } from '@/app/session/signInRoute';
import { Color } from '@/names/colors';
import { ConsentType } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_CHECKBOX_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { FUND_PAGE_DEEPLINK, USER_CONSENT } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { openAfterSignIn } from '@/services/afterSignIn';
import { recordEvent } from '@/services/analytics';
import { settings } from '@/services/settings';
import { storeData } from '@/services/storage';
import { BottomSheet, Button, Icon, TextView, Touchable } from '@/ui/kit';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { usePropState } from '@/ui/kit/usePropState';
import { useFaces } from '@/ui/theme/fonts';
import { Ground } from '@/ui/theme/Ground';

interface AuthPromptBottomSheetProps {
  open: boolean;
  /** Path of the link to the visitor's current page, which opens again after signing in. */
  page?: string;
  onAcceptClick?: () => void;
  /** Called after the sheet has closed; the caller sets `open` to false here. */
  onClose?: () => void;
}

const HEADER = 'EASY_ONBOARDING';

const styles = StyleSheet.create({
  content: { alignItems: 'center', paddingHorizontal: 24, paddingTop: 32, paddingBottom: 24 },
  consent: { flexDirection: 'row', marginBottom: 16 },
  tick: { paddingRight: 12 },
  sentence: { flex: 1 },
  plain: { fontFamily: 'Inter-Regular', fontSize: 12, lineHeight: 20 },
  link: { fontFamily: 'Inter-Medium', fontSize: 12, lineHeight: 20, textDecorationLine: 'underline' },
  button: { width: 280, height: 50, borderRadius: 66 },
  decline: { padding: 12 },
  declineText: { fontFamily: 'Inter-Medium', fontSize: 14 },
});

const PLATFORMS = [
  {
    before: '',
    name: 'Tallix Platform;',
    tncType: ConsentType.TermsAndConditions,
    privacyType: ConsentType.PrivacyPolicy,
  },
  {
    before: ' (ii)',
    name: 'Tallix ITR Platform;',
    tncType: ConsentType.TermsAndConditionsITR,
    privacyType: ConsentType.PrivacyPolicyITR,
  },
  {
    before: ' and (iii)',
    name: 'Brenvik ERI Services.',
    tncType: ConsentType.TermsAndConditionsERI,
    privacyType: ConsentType.PrivacyPolicyERI,
  },
];

const SHAKE = { inputRange: [0, 0.5, 1, 1.5, 2, 2.5, 3], outputRange: [0, -7, 0, 7, 0, -7, 0] };

const record = (eventName: string, label: string) => recordEvent({ eventName, extraInfo: { label, header: HEADER } });

/** Asks a visitor to accept the terms, notes which page to open after signing in, and opens the sign-in screen. */
export default function AuthPromptBottomSheet({ open, page, onAcceptClick, onClose }: AuthPromptBottomSheetProps) {
  const navigation = useNavigation();
  const [isShown, setShown] = usePropState(open);
  // Kept here, since the sheet's content is unmounted each time it closes.
  const [isTicked, setTicked] = useState(false);

  const accept = () => {
    if (page) void openAfterSignIn(FUND_PAGE_DEEPLINK, `${settings.BRANCH_LINK}/${page}`);
    onAcceptClick?.();
    setShown(false);
    storeData(USER_CONSENT, 'true').catch(console.warn);
    navigation.navigate(signInRoute());
  };

  return (
    <BottomSheet
      backgroundColor={Color.Midnight}
      onClose={onClose}
      open={isShown}
      trackingData={{ extraInfo: { label: HEADER, category: 'LOGIN_FLOW' } }}
    >
      <Ground is="night">
        <Question
          isTicked={isTicked}
          navigation={navigation}
          onAccept={accept}
          onDecline={() => setShown(false)}
          onLink={() => setShown(false)}
          onTick={setTicked}
        />
      </Ground>
    </BottomSheet>
  );
}

interface QuestionProps {
  navigation: Navigation;
  isTicked: boolean;
  onTick: (isTicked: boolean) => void;
  onAccept: () => void;
  onDecline: () => void;
  onLink: () => void;
}

function Question({ navigation, isTicked, onTick, onAccept, onDecline, onLink }: QuestionProps) {
  useFaces('Inter-Regular', 'Inter-Medium');
  const [refusals, setRefusals] = useState(0);
  const isHighlighted = refusals > 0;
  const shake = useRef(new Animated.Value(0)).current;

  const tick = () => {
    const extraInfo = { label: 'Terms and Condition', header: HEADER, value: !isTicked };
    recordEvent({ eventName: EVENT_CHECKBOX_CLICKED, extraInfo });
    onTick(!isTicked);
    setRefusals(0);
  };

  const accept = () => {
    record(EVENT_BUTTON_CLICKED, 'ACCEPT_AND_CONTINUE');
    if (isTicked) return onAccept();
    setRefusals(refusals + 1);
    shake.setValue(0);
    Animated.timing(shake, {
      toValue: 3,
      duration: 400,
      easing: Easing.bounce,
      useNativeDriver: NATIVE_DRIVER,
    }).start();
  };

  const read = (types: { tncType: ConsentType; privacyType: ConsentType }) => {
    record(EVENT_TEXT_CLICKED, 'TNC');
    onLink();
    navigation.push(RouteNames.CONSENT_SCREEN_ROUTE, { from: 'INTRO', showBothCompaniesPolicy: true, ...types });
  };

  return (
    <View style={styles.content}>
      <View style={styles.consent}>
        <Animated.View style={{ transform: [{ translateX: shake.interpolate(SHAKE) }] }}>
          <Touchable
            accessibilityLabel="I agree"
            accessibilityRole="checkbox"
            aria-checked={isTicked}
            darkBackground
            onPress={tick}
            style={styles.tick}
          >
            {isTicked ? (
              <Icon name="checkbox-filled" type="active" />
            ) : (
              <Icon color={isHighlighted ? Color.Icon10 : Color.Icon1} name="checkbox-blank" />
            )}
          </Touchable>
        </Animated.View>
        <TextView
          accessibilityLiveRegion={isHighlighted ? 'polite' : 'none'}
          color={Color.ContrastText}
          // Screen readers say a text that appears, not one that turns red.
          key={refusals}
          style={[styles.plain, styles.sentence]}
        >
          <TextView color={isHighlighted ? Color.Text12 : Color.ContrastText} style={styles.plain}>
            Please read and agree to the Terms and Conditions and Privacy Policy of (i)
          </TextView>
          {PLATFORMS.map(({ before, name, ...types }) => (
            <TextView color={Color.ContrastText} key={name} style={styles.plain}>
              {before}
              <TextView
                accessibilityRole="link"
                color={Color.ContrastText}
                onPress={() => read(types)}
                style={styles.link}
                type={TextType.Tag}
              >
                {name}
              </TextView>
            </TextView>
          ))}
        </TextView>
      </View>
      <Button
        block={false}
        darkBackground
        label="Accept and Continue"
        onPress={accept}
        rounded
        style={styles.button}
        trackPress={false}
      />
      <Touchable
        darkBackground
        onPress={() => {
          record(EVENT_TEXT_CLICKED, 'NO_THANKS');
          onDecline();
        }}
        style={styles.decline}
      >
        <TextView color={Color.ContrastText} style={styles.declineText}>
          No, thanks
        </TextView>
      </Touchable>
    </View>
  );
}
