import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useOnReturn } from '@/api/onReturn';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { pause } from '@/services/sessionSpan';
import { TextView } from '@/ui/kit';
import { loadedLater } from '@/ui/kit/loadedLater';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { tellBegun } from './tellBegun';

const LoadingAnimation = loadedLater(() => import('@/ui/widgets/LoadingAnimation'));

const WAIT_MS = 5000;

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingTop: 100, paddingHorizontal: DIMENS.padding },
  animation: { width: 160, height: 160 },
  text: { marginTop: DIMENS.mediumMargin, textAlign: 'center' },
});

/** Bridges the moments until the server can say how an accepted import goes. */
export default function ImportFundsProcessing() {
  const navigation = useNavigation();
  const { mode, email } = useParams<'IMPORT_FUNDS_PROCESSING'>();

  const wait = useRef({ until: Date.now() + WAIT_MS, isOver: false }).current;
  const end = () => {
    if (wait.isOver) return;
    wait.isOver = true;
    // Who went on was here, and knows that it has begun: after a sleep the import may have ended long since.
    if (Date.now() < wait.until + WAIT_MS) navigation.ifAway(() => tellBegun(email));
    // Nobody finds this screen again by the back button: there is no way on from it.
    navigation.whenFocused(() => navigation.replace(RouteNames.IMPORT_FUNDS_TRACKER));
  };
  useEffect(() => void pause(WAIT_MS).then(end), []);
  // The timer stands still while the phone sleeps: hours later it would tell of a beginning that is long past.
  useOnReturn(() => Date.now() >= wait.until && end());

  return (
    <Page>
      <View accessibilityLiveRegion="polite" style={styles.page}>
        <View style={styles.animation}>
          <LoadingAnimation />
        </View>
        <TextView style={styles.text} type={TextType.Headline4}>
          {mode === IMPORT_FUND_MODES.FORWARD_EMAIL
            ? 'We are generating CAS statement for you...'
            : 'We are processing your request...'}
        </TextView>
        <TextView color={Color.Text2} style={styles.text} type={TextType.Subtitle2}>
          This may take a while. Please don’t click the back button. Also, don’t close the app.
        </TextView>
      </View>
    </Page>
  );
}
