import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { naturalSize } from './naturalSize';

export interface AspectImageViewProps {
  url?: string | null;
  /** A picture of the app, used without an address. */
  source?: number;
  borderRadius?: number;
  accessibilityLabel?: string;
}

/** A picture as wide as its row, as high as its own proportions ask. */
export function AspectImageView({ url, source, borderRadius = 0, accessibilityLabel }: AspectImageViewProps) {
  const [ratio, setRatio] = useState(0);
  const picture = url ? { uri: url } : source;
  useEffect(() => {
    let isShown = true;
    naturalSize(picture)
      .then((size) => isShown && size && setRatio(size.width / size.height))
      .catch((error) => console.debug(error));
    return () => {
      isShown = false;
    };
  }, []);
  if (!ratio) return <View />;
  return (
    <Image
      accessibilityLabel={accessibilityLabel ?? ''}
      accessible={accessibilityLabel !== undefined}
      source={picture}
      style={{ width: '100%', aspectRatio: ratio, borderRadius }}
    />
  );
}
