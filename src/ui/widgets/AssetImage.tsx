import type { ReactNode } from 'react';
import { type ImageStyle, type StyleProp, View } from 'react-native';
import { assetAddress } from '@/services/assets';
import { ImageView, type ImageViewProps, preloadImage } from './ImageView';

export interface AssetImageProps extends Pick<ImageViewProps, 'resizeMode' | 'accessibilityLabel'> {
  /** A path below the asset host, which begins with a slash, or a whole address. */
  path: string | null | undefined;
  width: number;
  height: number;
  borderRadius?: number;
  /** Drawn in the same box when there is no picture, or when it fails to load. */
  fallback?: ReactNode;
  style?: StyleProp<ImageStyle>;
}

/**
 * A picture whose address comes from the server, SVG or bitmap. Scripts in an SVG cannot run. The box has its full size
 * from the start, even without a picture.
 */
export function AssetImage({ path, width, height, borderRadius, fallback, style, ...rest }: AssetImageProps) {
  const box: StyleProp<ImageStyle> = [{ width, height, borderRadius, overflow: 'hidden' }, style];
  if (!path) return <View style={box}>{fallback}</View>;
  return (
    <ImageView resizeMode="contain" {...rest} errorView={fallback} source={{ uri: assetAddress(path) }} style={box} />
  );
}

/** Loads a picture early that the next screen shows at the top. */
export const preloadPicture = (path: string): void => preloadImage(assetAddress(path));
