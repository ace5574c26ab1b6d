import { StyleSheet, View } from 'react-native';
import { AssetImage } from '@/ui/widgets/AssetImage';

/** Fills the card behind its content, whatever its size. */
export function CardBackground({ url }: { url: string | null | undefined }) {
  if (!url) return null;
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <AssetImage height={1} path={url} resizeMode="cover" style={{ width: '100%', height: '100%' }} width={1} />
    </View>
  );
}
