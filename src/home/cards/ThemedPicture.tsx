import { type StyleProp, View, type ViewStyle } from 'react-native';
import { isSvg } from '@/services/fileNames';
import { type Theme, useTheme } from '@/ui/theme/ThemeContext';
import { ImageView } from '@/ui/widgets/ImageView';

interface Picture {
  width?: number | null;
  height?: number | null;
  light?: { url?: string | null } | null;
  dark?: { url?: string | null } | null;
}

/** The picture's URL for the current theme; empty if there is none, and then the picture is not drawn. */
export const themedUrl = (picture: Picture | null | undefined, { currentTheme }: Pick<Theme, 'currentTheme'>): string =>
  picture?.[currentTheme]?.url ?? '';

interface ThemedPictureProps {
  of: Picture | null | undefined;
  /** The size of an SVG. For a bitmap the server names the size, or else the file is measured. */
  vector?: { width: number; height: number };
  /** Width and height, for SVGs and bitmaps alike. */
  size?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** The icon or illustration of a card, in its version for the current theme. */
export function ThemedPicture({ of, size, vector, borderRadius, style }: ThemedPictureProps) {
  const url = themedUrl(of, useTheme());
  if (!url) return null;
  const sentSize = { width: of?.width ?? 0, height: of?.height ?? 0 };
  const box = size ? { width: size, height: size } : vector && isSvg(url) ? vector : sentSize;
  return (
    <View style={style}>
      <ImageView resizeMode="contain" source={{ uri: url }} style={{ borderRadius }} {...box} />
    </View>
  );
}
