import { useMemo, useState } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Container, TextView } from '@/ui/kit';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { loadedLater } from '@/ui/kit/loadedLater';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PlayOnce } from '@/ui/widgets/PlayOnce';
import { verificationAnimations } from './verificationAnimation';

const VectorAnimation = loadedLater(() => import('@/ui/widgets/VectorAnimation'));

interface Props {
  /** The check is running. */
  progress: boolean;
  /** The check has confirmed the account. */
  success: boolean;
  /** Called once, after the success animation. */
  onSuccessAnimationFinish: () => void;
}

const HEIGHT = 250;

const styles = StyleSheet.create({
  page: { alignItems: 'center' },
  animation: { width: '100%', height: HEIGHT },
  texts: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
});

/** Fills the screen while an account is being checked, and until the success animation has ended. */
export function BankDetailsVerificationAnimation({ progress, success, onSuccessAnimationFinish }: Props) {
  const theme = useTheme();
  const { opening, checking, success: verified } = useMemo(() => verificationAnimations(theme), [theme]);
  const [isOpened, setOpened] = useState(false);
  const [isSeenOnce, setSeenOnce] = useState(false);
  // Puts the lower edge in the middle of the window, once, since the previous form's keyboard may still close.
  const [top] = useState(() => Math.max(0, Dimensions.get('window').height / 2 - HEIGHT));

  return (
    <Container paddingVertical={0} style={styles.page}>
      <AppStatusBar />
      <View style={[styles.animation, { marginTop: top }]}>
        {success ? (
          <PlayOnce
            key={String(isSeenOnce)}
            load={async () => verified}
            onEnd={() => (isSeenOnce ? onSuccessAnimationFinish() : setSeenOnce(true))}
            style={styles.animation}
          />
        ) : (
          <VectorAnimation
            loop={isOpened}
            onFinish={() => setOpened(true)}
            source={isOpened ? checking : opening}
            style={styles.animation}
          />
        )}
      </View>
      <LiveRegion style={styles.texts}>
        <TextView accessibilityRole="header" type={TextType.Headline4}>
          {success ? 'Bank verified' : 'Verifying bank account'}
        </TextView>
        {progress ? (
          <TextView color={Color.Text2} style={styles.centred} type={TextType.Body}>
            We’ll deposit ₹ 1 to your bank account to verify. This may take upto 30 seconds...
          </TextView>
        ) : null}
      </LiveRegion>
    </Container>
  );
}
