import { Image, type ImageContentFit } from 'expo-image';
import { type ReactNode, useEffect, useMemo, useRef, useState } from 'react';
import {
  Animated,
  type DimensionValue,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
} from 'react-native';
import { whenSessionEnds } from '@/services/sessionSpan';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import { type ImageSource, ImageUtils } from './ImageUtils';
import { useNaturalSize } from './useNaturalSize';

type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

export interface ImageViewProps {
  source?: ImageSource;
  /** Drawn when the source fails to load. */
  errorSource?: ImageSource;
  /** Shown in the box if the source fails to load or is no picture. */
  errorView?: ReactNode;
  /** Its size overrides `width` and `height`. */
  style?: StyleProp<ImageStyle>;
  width?: number;
  height?: number;
  resizeMode?: ResizeMode;
  /** What the picture shows. Without it screen readers skip the picture. */
  accessibilityLabel?: string;
}

const FIT: Record<ResizeMode, ImageContentFit> = {
  contain: 'contain',
  cover: 'cover',
  stretch: 'fill',
  center: 'none',
};

const isGiven = (side: unknown): side is DimensionValue =>
  typeof side === 'string' || (typeof side === 'number' && side >= 1);

const drawable = (source: ImageSource) => (ImageUtils.isAssetImage(source) ? source : ImageUtils.isRemoteImage(source));

/**
 * The size of the box, set at the first render and when the window gets another width, as when the user unfolds the
 * phone. A missing side is measured from the picture, which costs a request and another render.
 */
function useBox(source: ImageSource, style: ImageStyle, width?: number, height?: number) {
  const window = useWindowDimensions();
  const given = useMemo(() => ({ width: style.width ?? width, height: style.height ?? height }), [window.width]);
  const isComplete = isGiven(given.width) && isGiven(given.height);
  const measured = useNaturalSize(isComplete ? undefined : source);
  useEffect(() => {
    if (!isComplete) console.warn(`You should specify width and height for Image: ${JSON.stringify(source)}`);
  }, []);
  if (isComplete) return given as { width: DimensionValue; height: DimensionValue };
  if (!measured) return undefined;
  const sides = {
    width: typeof given.width === 'number' && given.width >= 1 ? given.width : measured.width,
    height: typeof given.height === 'number' && given.height >= 1 ? given.height : measured.height,
  };
  const { actualWidth, actualHeight } = ImageUtils.getCalculatedWidthAndHeight(sides.width, sides.height);
  return { width: actualWidth, height: actualHeight };
}

/** Shows a picture at half opacity while it is downloaded, and then fades it in. */
function useFade() {
  const opacity = useRef(new Animated.Value(1)).current;
  const isDownloading = useRef(false);
  return {
    opacity,
    onProgress() {
      if (isDownloading.current) return;
      isDownloading.current = true;
      opacity.setValue(0.5);
    },
    onLoadEnd() {
      if (!isDownloading.current) return;
      isDownloading.current = false;
      Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver: NATIVE_DRIVER }).start();
    },
  };
}

/**
 * Addresses of pictures that were shown before. Such a picture is its own placeholder, so that it appears at once:
 * otherwise a browser shows even a cached picture a moment later than the text beside it.
 */
const shownBefore = new Set<string>();
whenSessionEnds(() => shownBefore.clear());

/** Downloads a picture early, so that it appears at once when it is first shown. */
export function preloadImage(uri: string): void {
  Image.prefetch(uri).then((isThere) => isThere && shownBefore.add(uri), console.debug);
}

function BoxedImage({
  source,
  errorSource,
  errorView,
  style,
  width,
  height,
  resizeMode = 'cover',
  accessibilityLabel,
}: ImageViewProps) {
  const flat = StyleSheet.flatten(style) ?? {};
  const box = useBox(source, flat, width, height);
  const fade = useFade();
  const uri = ImageUtils.isRemoteImage(source)?.uri;
  // It may be a PAN card, so it is not cached: the cache outlives the sign-out.
  const isPicked = uri?.startsWith('file:');
  const [tries, noteFailure] = useImageRetry(uri);
  const attempt = `${tries} ${uri}`;
  const [state, setState] = useState<{ of: string; status: 'loading' | 'done' | 'failed' }>({
    of: attempt,
    status: 'loading',
  });
  // A new source or another attempt starts with "loading" again, even if `errorSource` was shown.
  const status = state.of === attempt ? state.status : 'loading';
  if (!box) return null;
  const replaced = status === 'failed' && ImageUtils.isValidImageSource(errorSource);
  const backgroundColor =
    status === 'done' || (status === 'failed' && !replaced) ? 'transparent' : flat.backgroundColor;
  const wasShown = uri !== undefined && !isPicked && !replaced && shownBefore.has(uri);
  const end = (next: 'done' | 'failed') => {
    fade.onLoadEnd();
    if (next === 'done' && uri && !replaced) shownBefore.add(uri);
    if (next === 'failed' && !replaced) noteFailure();
    // Another render is only needed to remove the background or to show a replacement.
    if (!replaced && (next === 'failed' || flat.backgroundColor)) setState({ of: attempt, status: next });
  };
  if (status === 'failed' && !replaced && errorView) return <View style={[flat, box]}>{errorView}</View>;
  return (
    <Animated.View style={[flat, box, { backgroundColor, overflow: 'hidden', opacity: fade.opacity }]}>
      <Image
        // Screen readers skip a picture with an empty label, but not one without a label.
        accessibilityLabel={accessibilityLabel ?? ''}
        accessible={accessibilityLabel !== undefined}
        cachePolicy={isPicked ? 'none' : undefined}
        contentFit={FIT[resizeMode]}
        key={tries}
        loading={wasShown ? 'eager' : undefined}
        onError={() => end('failed')}
        onLoad={() => end('done')}
        onProgress={fade.onProgress}
        placeholder={wasShown ? drawable(source) : undefined}
        placeholderContentFit={FIT[resizeMode]}
        source={drawable(replaced ? errorSource : source)}
        style={{ width: '100%', height: '100%' }}
      />
    </Animated.View>
  );
}

/** A cached picture in a box of fixed size. An SVG is drawn as an image, so scripts in it cannot run. */
export function ImageView(props: ImageViewProps) {
  if (ImageUtils.isValidImageSource(props.source)) return <BoxedImage {...props} />;
  return props.errorView ? <View style={props.style}>{props.errorView}</View> : null;
}
