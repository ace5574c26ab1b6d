import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { Ground } from '@/ui/theme/Ground';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Container } from './Container';
import { loadedLater } from './loadedLater';
import { SlowNote } from './SlowNote';
import { Spinner } from './Spinner';
import { useLongWait } from './useLongWait';

export interface LoaderProps {
  /** For the dark sign-in screens. */
  dark?: boolean;
  /** The app's animation in place of the spinner, for waits that come with a sentence. */
  lottieLoader?: boolean;
  /** Of a screen that draws its own: the way back stands there from the start. */
  header?: ReactNode;
  /** What one waits for, in words. */
  children?: ReactNode;
}

/** The spinner keeps its place when the words come up below it. */
const BELOW_SPINNER = { position: 'absolute', top: '50%', left: 0, right: 0, marginTop: 32 } as const;

const LoadingAnimation = loadedLater(() => import('@/ui/widgets/LoadingAnimation'));

function Waiting({
  lottieLoader,
  children,
  isLong,
}: Pick<LoaderProps, 'lottieLoader' | 'children'> & { isLong: boolean }) {
  return (
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', opacity: isLong ? 1 : 0 }}>
      {lottieLoader ? (
        <View
          accessibilityLabel="Loading"
          accessibilityRole="progressbar"
          style={{ width: '100%', height: 150, marginTop: -100 }}
        >
          <LoadingAnimation />
        </View>
      ) : (
        <Spinner isSilent={Boolean(children)} size="large" />
      )}
      {children ?? <SlowNote style={BELOW_SPINNER} />}
    </View>
  );
}

/** What a screen shows in place of its content while it has none: nothing for a moment, then a spinner. */
export function Loader({ dark = false, header, ...rest }: LoaderProps) {
  const theme = useTheme();
  const isLong = useLongWait();
  const waiting = <Waiting {...rest} isLong={isLong} />;
  return (
    <Container
      paddingHorizontal={header ? 0 : undefined}
      paddingVertical={header ? 0 : undefined}
      style={{ backgroundColor: theme[dark ? Color.DarkBG : Color.BG] }}
    >
      <AppStatusBar />
      {header}
      {dark ? <Ground is="night">{waiting}</Ground> : waiting}
    </Container>
  );
}
