import { Image, type ImageContentFit } from 'expo-image';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, type DimensionValue, type ImageStyle, type StyleProp, StyleSheet, View } from 'react-native';
import { onSignOut } from '@/services/storedValue';
import { NATIVE_DRIVER } from '@/ui/kit/motion';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import { type ImageSource, ImageUtils } from './ImageUtils';
import { useNaturalSize } from './useNaturalSize';

type ResizeMode = 'contain' | 'cover' | 'stretch' | 'center';

export interface ImageViewProps {
  source?: ImageSource;
  /** Drawn when the source fails to load. */
  errorSource?: ImageSource;
  /** Stands in the box when the source fails to load, or when it is no picture. */
  errorView?: ReactNode;
  /** Its sides win over `width` and `height`. */
  style?: StyleProp<ImageStyle>;
  width?: number;
  height?: number;
  resizeMode?: ResizeMode;
  /** What the picture shows; without it screen readers pass over it. */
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

/** The box of the first draw. A missing side is taken from the picture, which costs a query and another draw. */
function useBox(source: ImageSource, style: ImageStyle, width?: number, height?: number) {
  const [given] = useState({ width: style.width ?? width, height: style.height ?? height });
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

/** A picture that is being downloaded shows at half strength and then comes up. */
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
 * Addresses of the pictures that have been on view: these stand there from the first draw on, as placeholders of their
 * own. Else a browser draws even what it has a moment after the texts beside it.
 */
const shownBefore = new Set<string>();
onSignOut(() => shownBefore.clear());

/** The picture at this address will be there as if it had been on view. */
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
  const [tries, noteFailure] = useImageRetry(uri);
  const attempt = `${tries} ${uri}`;
  const [state, setState] = useState<{ of: string; status: 'loading' | 'done' | 'failed' }>({
    of: attempt,
    status: 'loading',
  });
  // A new source, or another try, starts anew and ends any switch to the replacement.
  const status = state.of === attempt ? state.status : 'loading';
  if (!box) return null;
  const replaced = status === 'failed' && ImageUtils.isValidImageSource(errorSource);
  const backgroundColor =
    status === 'done' || (status === 'failed' && !replaced) ? 'transparent' : flat.backgroundColor;
  const wasShown = uri !== undefined && !replaced && shownBefore.has(uri);
  const end = (next: 'done' | 'failed') => {
    fade.onLoadEnd();
    if (next === 'done' && uri && !replaced) shownBefore.add(uri);
    if (next === 'failed' && !replaced) noteFailure();
    // Only a ground that goes, or a replacement, needs another draw.
    if (!replaced && (next === 'failed' || flat.backgroundColor)) setState({ of: attempt, status: next });
  };
  if (status === 'failed' && !replaced && errorView) return <View style={[flat, box]}>{errorView}</View>;
  return (
    <Animated.View style={[flat, box, { backgroundColor, overflow: 'hidden', opacity: fade.opacity }]}>
      <Image
        // An empty text, unlike none, tells screen readers to pass over the picture.
        accessibilityLabel={accessibilityLabel ?? ''}
        accessible={accessibilityLabel !== undefined}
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

/** A cached picture in a box of fixed size. An SVG document is drawn as a picture too, so nothing in it can run. */
export function ImageView(props: ImageViewProps) {
  if (ImageUtils.isValidImageSource(props.source)) return <BoxedImage {...props} />;
  return props.errorView ? <View style={props.style}>{props.errorView}</View> : null;
}
