import { Asset } from 'expo-asset';
import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import { useImageRetry } from '@/ui/kit/useImageRetry';
import { type ImageSource, ImageUtils } from './ImageUtils';

interface Size {
  width: number;
  height: number;
}

async function measure(source: ImageSource): Promise<Size | undefined> {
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

/** The original size of a picture; undefined until it is known, also after the source has changed. */
export function useNaturalSize(source: ImageSource): Size | undefined {
  const [measured, setMeasured] = useState<{ of: string; size: Size }>();
  const [tries, noteFailure] = useImageRetry(ImageUtils.isRemoteImage(source)?.uri);
  const sourceKey = JSON.stringify(source ?? null);
  useEffect(() => {
    let isShown = true;
    measure(source)
      .then((size) => isShown && size?.height && setMeasured({ of: sourceKey, size }))
      .catch((error) => {
        console.debug(error);
        if (isShown) noteFailure();
      });
    return () => {
      isShown = false;
    };
  }, [sourceKey, tries]);
  return measured?.of === sourceKey ? measured.size : undefined;
}
