import { useEffect, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { DIMENS } from '@/ui/theme/dimens';
import type { InvestConsent } from './useInvestConsent';

const SHAKE = [0, -7, 0, 7, 0, -7, 0];

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: DIMENS.marginMedium },
  text: { flex: 1 },
  link: { textDecorationLine: 'underline' },
});

/** Shakes each time the user presses the button without having agreed. */
function useShake(refusals: number) {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (refusals === 0) return;
    progress.setValue(0);
    Animated.timing(progress, {
      toValue: 1,
      duration: 400,
      easing: Easing.bounce,
      useNativeDriver: NATIVE_DRIVER,
    }).start();
  }, [refusals, progress]);
  const inputRange = SHAKE.map((_, step) => step / (SHAKE.length - 1));
  return { transform: [{ translateX: progress.interpolate({ inputRange, outputRange: SHAKE }) }] };
}

function Link({ children }: { children: string }) {
  const navigation = useNavigation();
  return (
    <TextView
      accessibilityRole="link"
      color={Color.Primary}
      onPress={() => {
        recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Consent' } });
        navigation.push(RouteNames.CONSENT_SCREEN_ROUTE, { from: 'PAYMENT', isUserLoggedIn: true });
      }}
      style={styles.link}
      type={TextType.Subtitle2}
    >
      {children}
    </TextView>
  );
}

export function ConsentRow({ consent }: { consent: InvestConsent }) {
  const { isTicked, refusals, toggle } = consent;
  const shake = useShake(refusals);
  const isRefused = refusals > 0;
  const color = isRefused ? Color.Error : Color.Border2;
  return (
    <View style={styles.row}>
      <Animated.View style={shake}>
        <Touchable
          accessibilityLabel="I agree to the Terms and Conditions and the Privacy policy"
          accessibilityRole="checkbox"
          aria-checked={isTicked}
          hitSlop={12}
          onPress={toggle}
        >
          {isTicked ? <Icon name="checkbox-filled" type="active" /> : <Icon color={color} name="checkbox-blank" />}
        </Touchable>
      </Animated.View>
      <TextView
        accessibilityLiveRegion={isRefused ? 'polite' : 'none'}
        color={isRefused ? Color.Error : Color.Text2}
        // Screen readers say a text that appears, not one that turns red.
        key={refusals}
        style={styles.text}
        type={TextType.Subtitle2}
      >
        Before proceeding, please read and agree to <Link>Terms and Conditions</Link> and <Link>Privacy policy</Link>
      </TextView>
    </View>
  );
}
