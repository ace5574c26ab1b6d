import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isSvg } from '@/services/fileNames';
import { AssetImage } from '@/ui/widgets/AssetImage';

interface FeedLogoProps {
  url: string | null | undefined;
  vector: { size: number; radius?: number };
  /** For a bitmap, the server may name the size. */
  bitmap: { width?: number | null; height?: number | null; radius: number };
  style?: StyleProp<ViewStyle>;
}

/** The logo of a fund in a feed. It draws nothing if there is no logo or no size. */
export function FeedLogo({ url, vector, bitmap, style }: FeedLogoProps) {
  if (!url) return null;
  const { width, height, radius } = isSvg(url)
    ? { width: vector.size, height: vector.size, radius: vector.radius }
    : bitmap;
  if (!width || !height) return null;
  return (
    <View style={style}>
      <AssetImage borderRadius={radius} height={height} path={url} resizeMode="cover" width={width} />
    </View>
  );
}
