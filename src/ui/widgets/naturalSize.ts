import { Asset } from 'expo-asset';
import { Image } from 'react-native';
import { type ImageSource, ImageUtils } from './ImageUtils';

export interface Size {
  width: number;
  height: number;
}

/** The picture's own size; nothing for a source that is no picture. */
export async function naturalSize(source: ImageSource): Promise<Size | undefined> {
  if (ImageUtils.isAssetImage(source)) {
    const { width, height } = Asset.fromModule(source);
    return width && height ? { width, height } : undefined;
  }
  const remote = ImageUtils.isRemoteImage(source);
  if (!remote) return undefined;
  return new Promise((resolve, reject) => {
    Image.getSize(remote.uri, (width, height) => resolve({ width, height }), reject);
  });
}
