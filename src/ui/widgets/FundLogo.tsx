import { SAVE_ASSET_BASE_URL } from '@/services/assets';
import { DIMENS } from '@/ui/theme/dimens';
import { ImageView } from './ImageView';

/** The sign of a fund's house, by its path below the asset host. */
export function FundLogo({ path, size }: { path: string | null | undefined; size: number }) {
  if (!path) return null;
  const box = { width: size, height: size, borderRadius: DIMENS.radius4 };
  return <ImageView resizeMode="contain" source={{ uri: SAVE_ASSET_BASE_URL + path }} style={box} />;
}
