import { SAVE_ASSET_BASE_URL } from '@/services/assets';
import { DIMENS } from '@/ui/theme/dimens';
import { ImageView } from '@/ui/widgets/ImageView';

const SIZE = { width: 16, height: 16, borderRadius: DIMENS.radius4 };

export function BankLogo({ url }: { url: string | null | undefined }) {
  if (!url) return null;
  const uri = url.startsWith('/') ? SAVE_ASSET_BASE_URL + url : url;
  return <ImageView resizeMode="contain" source={{ uri }} style={SIZE} />;
}
