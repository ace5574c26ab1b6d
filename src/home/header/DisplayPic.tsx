import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetUserDetailsLazyQuery } from '@/api/documents/account.generated';
import { useGetDisplayPicQuery } from '@/api/documents/localState.generated';
import { useScreenFocus } from '@/app/navigation/useScreenFocus';
import { Color } from '@/names/colors';
import { DEFAULT_DISPLAY_PICTURE } from '@/services/assets';
import { setUserEmail } from '@/services/errors';
import { Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AssetImage } from '@/ui/widgets/AssetImage';
import { DisplayPicAnimationEvent } from '../feed/events';
import { Signature } from './Signature';

export const DisplayPicUtils = { constants: { lottieAnimation: { defaultDelay: 500 } } } as const;

export interface DisplayPicProps {
  size?: number;
  onPress?: () => void;
  /** Milliseconds until the signature is animated. */
  animationDelay?: number;
  /** The screen of the picture. `DisplayPicAnimationEvent` pauses its animation by this name. */
  parentComponent: 'NewHome' | 'ProfileScreen';
  /** Whether an animated signature replaces a missing photo; if not, a default picture does. */
  shouldShowLottieAnimation: boolean;
  /** The user's e-mail address. Without it, the component queries the user's details. */
  email?: string | null;
}

const styles = StyleSheet.create({ box: { borderRadius: DIMENS.radius12, overflow: 'hidden' } });

/**
 * Whether the animation plays. It starts after its delay, and only while the screen is focused. A sheet that opens
 * over the screen pauses it.
 */
function useAnimation({ parentComponent, animationDelay = 0 }: DisplayPicProps, isDrawn: boolean): boolean {
  const isOnView = useScreenFocus();
  const [isPlaying, setPlaying] = useState(false);
  useEffect(() => {
    if (!isOnView) setPlaying(false);
  }, [isOnView]);
  useEffect(() => {
    let isPaused = false;
    const timer = isDrawn ? setTimeout(() => setPlaying(!isPaused), animationDelay) : undefined;
    const stop = DisplayPicAnimationEvent.onChanged((message) => {
      if (message.parentComponent !== parentComponent) return;
      isPaused = !message.shouldAnimate;
      setPlaying(message.shouldAnimate);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, []);
  return isPlaying && isOnView;
}

/** Adds the user's e-mail address to error reports. */
function useReportedEmail(given: string | null | undefined): void {
  const [ask, { data }] = useGetUserDetailsLazyQuery({ fetchPolicy: 'cache-and-network' });
  const email = given || data?.userDetails?.entity?.userPersonalDetails?.email;
  useEffect(() => {
    if (given) return undefined;
    // The query waits until the picture is drawn.
    const timer = setTimeout(() => ask().catch(console.debug), 0);
    return () => clearTimeout(timer);
  }, []);
  useEffect(() => {
    if (email) setUserEmail(email);
  }, [email]);
}

/** The user's photo. Without one, an animated signature or a default picture. */
export function DisplayPic(props: DisplayPicProps) {
  const { size = 40, onPress, shouldShowLottieAnimation, email } = props;
  const theme = useTheme();
  const photo = useGetDisplayPicQuery().data?.displayPic;
  const isWritten = !photo && shouldShowLottieAnimation;
  const isPlaying = useAnimation(props, isWritten);
  useReportedEmail(email);
  return (
    <Touchable accessibilityLabel="Profile" onPress={onPress} style={styles.box}>
      <View style={{ width: size, height: size, backgroundColor: theme[Color.BG27] }}>
        {isWritten ? (
          <Signature isPlaying={isPlaying} size={size} />
        ) : (
          <AssetImage height={size} path={photo || DEFAULT_DISPLAY_PICTURE} resizeMode="cover" width={size} />
        )}
      </View>
    </Touchable>
  );
}
