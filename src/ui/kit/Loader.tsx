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
  /** Shows the app's animation instead of the spinner, for a wait that a text explains. */
  lottieLoader?: boolean;
  /** For a screen that renders its own header: the user can go back while it loads. */
  header?: ReactNode;
  /** A text that says what is loading. */
  children?: ReactNode;
}

/** Outside the layout, so that the spinner does not move when this text appears. */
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

/** A whole screen that is loading. It stays empty for a moment and then shows a spinner. */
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
