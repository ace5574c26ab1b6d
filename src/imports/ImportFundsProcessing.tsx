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
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { loadedLater } from '@/ui/kit/loadedLater';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { showImportStarted } from './showImportStarted';

const LoadingAnimation = loadedLater(() => import('@/ui/widgets/LoadingAnimation'));

const WAIT_MS = 5000;

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingTop: 100, paddingHorizontal: DIMENS.padding },
  animation: { width: 160, height: 160 },
  text: { marginTop: DIMENS.mediumMargin, textAlign: 'center' },
});

/** Shown for a few seconds after the server has accepted an import, until its status is available. */
export default function ImportFundsProcessing() {
  const navigation = useNavigation();
  const { mode, email } = useParams<'IMPORT_FUNDS_PROCESSING'>();

  const wait = useRef({ until: Date.now() + WAIT_MS, isOver: false }).current;
  const end = () => {
    if (wait.isOver) return;
    wait.isOver = true;
    // If the phone has slept, the import may have ended long ago, so no toast says that it has started.
    if (Date.now() < wait.until + WAIT_MS) navigation.ifAway(() => showImportStarted(email));
    // Replaced, so that "back" never leads to this screen: it has no buttons.
    navigation.whenFocused(() => navigation.replace(RouteNames.IMPORT_FUNDS_TRACKER));
  };
  useEffect(() => void pause(WAIT_MS).then(end), []);
  // Timers stop while the phone sleeps, so the time is also checked when the user comes back.
  useOnReturn(() => Date.now() >= wait.until && end());

  return (
    <Page>
      <LiveRegion style={styles.page}>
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
      </LiveRegion>
    </Page>
  );
}
