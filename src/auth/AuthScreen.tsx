import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { MainAction, useActionInSight } from './mainAction';

interface AuthScreenProps {
  title: string;
  subtitle?: ReactNode;
  /** Without it the screen has no back button. */
  onBack?: () => void;
  /** What the app is doing. It covers everything but the back button, which cancels what can still be cancelled. */
  busy?: string;
  /** At the foot of the screen, for less important actions. */
  footer?: ReactNode;
  children?: ReactNode;
}

const styles = StyleSheet.create({
  whole: { flexGrow: 1 },
  content: { flexGrow: 1, paddingHorizontal: DIMENS.largePadding, paddingBottom: DIMENS.padding },
  title: { marginTop: DIMENS.mediumMargin },
  subtitle: { marginTop: DIMENS.smallMargin },
  body: { marginTop: DIMENS.margin32, flexGrow: 1 },
  busy: { marginTop: DIMENS.margin, textAlign: 'center' },
});

/** The layout of the sign-in screens: dark, with a single question. */
export function AuthScreen(props: AuthScreenProps) {
  return (
    <Ground is="night">
      <Screen {...props} />
    </Ground>
  );
}

function Screen({ title, subtitle, onBack, busy, footer, children }: AuthScreenProps) {
  const theme = useTheme();
  const { action, content, scroll } = useActionInSight();
  return (
    <Page style={{ backgroundColor: theme[Color.DarkBG] }}>
      <AppStatusBar color={Color.StatusBarDark} />
      <Header elevated={false} isDark onBackPress={onBack} showBackbutton={onBack !== undefined} />
      <View style={{ flex: 1 }}>
        <ScrollView {...scroll} contentContainerStyle={styles.whole}>
          <View collapsable={false} ref={content} style={styles.content}>
            <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline1}>
              {title}
            </TextView>
            {subtitle ? (
              <TextView color={Color.Text3} style={styles.subtitle}>
                {subtitle}
              </TextView>
            ) : null}
            <MainAction value={action}>
              <View style={styles.body}>{children}</View>
            </MainAction>
            {footer}
          </View>
        </ScrollView>
        {busy ? <Busy saying={busy} /> : null}
      </View>
    </Page>
  );
}

/** A faster response shows no loader, so that the screen does not flicker. */
const SHOWN_AFTER_MS = 300;

function Busy({ saying }: { saying: string }) {
  const isLong = useIsSlow(true, SHOWN_AFTER_MS);
  return (
    <View style={[StyleSheet.absoluteFill, { opacity: isLong ? 1 : 0 }]}>
      <Loader dark>
        <TextView accessibilityLiveRegion="polite" color={Color.Text3} style={styles.busy}>
          {saying}
        </TextView>
      </Loader>
    </View>
  );
}
