import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { remoteConfig } from '@/services/remoteConfig';
import { Button, Container, TextView } from '@/ui/kit';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { PlayOnce } from '@/ui/widgets/PlayOnce';

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.mediumMargin },
  animation: { width: 200, height: 196 },
  text: { textAlign: 'center' },
  // Keeps the space of the texts while the animation plays.
  hidden: { opacity: 0 },
  button: { margin: 0 },
});

/** The end of the account set-up. */
export default function ProfileCompletionScreen() {
  const navigation = useNavigation();
  const theme = useTheme();
  const [isPlayed, setPlayed] = useState(false);
  const { caption, subtitle, buttonCTA } = remoteConfig().personalDetailsCompletionConfig ?? {};
  return (
    <Container>
      <AppStatusBar />
      <View style={styles.middle}>
        <PlayOnce
          load={async () => (await import('./completionAnimation')).completionAnimation(theme)}
          onEnd={() => setPlayed(true)}
          style={styles.animation}
        />
        <View aria-hidden={!isPlayed} style={!isPlayed && styles.hidden}>
          <TextView accessibilityRole="header" style={styles.text} type={TextType.Headline2}>
            {caption || 'Congratulations'}
          </TextView>
          <TextView style={styles.text} type={TextType.Body}>
            {subtitle || 'Your account setup is now completed'}
          </TextView>
        </View>
      </View>
      {isPlayed ? (
        <Button
          label={buttonCTA || 'Start Investing'}
          onPress={() => navigation.replace(RouteNames.MUTUAL_FUNDS_CATEGORY_ROUTE)}
          style={styles.button}
        />
      ) : null}
    </Container>
  );
}
