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

/** The address for the present theme; a picture without one is not drawn. */
export const themedUrl = (picture: Picture | null | undefined, { currentTheme }: Pick<Theme, 'currentTheme'>): string =>
  picture?.[currentTheme]?.url ?? '';

interface ThemedPictureProps {
  of: Picture | null | undefined;
  /** Vector pictures have one size in each type of card; a bitmap brings its own, or is measured. */
  vector?: { width: number; height: number };
  /** For types that draw both kinds alike. */
  size?: number;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

/** The icon or the drawing of a card. */
export function ThemedPicture({ of, size, vector, borderRadius, style }: ThemedPictureProps) {
  const url = themedUrl(of, useTheme());
  if (!url) return null;
  const own = { width: of?.width ?? 0, height: of?.height ?? 0 };
  const box = size ? { width: size, height: size } : vector && isSvg(url) ? vector : own;
  return (
    <View style={style}>
      <ImageView resizeMode="contain" source={{ uri: url }} style={{ borderRadius }} {...box} />
    </View>
  );
}
