import { Image } from 'expo-image';
import { View } from 'react-native';
import { useNaturalSize } from './useNaturalSize';

export interface AspectImageViewProps {
  url?: string | null;
  /** A picture that is part of the app, used if there is no `url`. */
  source?: number;
  borderRadius?: number;
  accessibilityLabel?: string;
}

/** A picture as wide as its parent, in its own aspect ratio. */
export function AspectImageView({ url, source, borderRadius = 0, accessibilityLabel }: AspectImageViewProps) {
  const picture = url ? { uri: url } : source;
  const size = useNaturalSize(picture);
  if (!size) return <View />;
  return (
    <Image
      accessibilityLabel={accessibilityLabel ?? ''}
      accessible={accessibilityLabel !== undefined}
      source={picture}
      style={{ width: '100%', aspectRatio: size.width / size.height, borderRadius }}
    />
  );
}
