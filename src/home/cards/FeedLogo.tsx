import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isSvg } from '@/services/fileNames';
import { AssetImage } from '@/ui/widgets/AssetImage';

interface FeedLogoProps {
  url: string | null | undefined;
  /** Of a vector logo. */
  size: number;
  /** Of a bitmap: the server says how large its box is. */
  box: { width?: number | null; height?: number | null } | null | undefined;
  radius: number;
  style?: StyleProp<ViewStyle>;
}

/** The logo of a fund in a feed, which brings whole addresses. */
export function FeedLogo({ url, size, box, radius, style }: FeedLogoProps) {
  if (!url) return null;
  const { width, height } = isSvg(url)
    ? { width: size, height: size }
    : { width: box?.width ?? 0, height: box?.height ?? 0 };
  if (!width || !height) return null;
  return (
    <View style={style}>
      <AssetImage borderRadius={radius} height={height} path={url} resizeMode="cover" width={width} />
    </View>
  );
}
