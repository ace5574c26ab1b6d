import { View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { SAVE_ASSET_BASE_URL } from '@/services/assets';
import { BottomSheet, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ImageView } from '@/ui/widgets/ImageView';

const KEPT_OPEN = { closeOnDragDown: false, closeOnPressBack: false, closeOnPressMask: false };
const PICTURE = { uri: `${SAVE_ASSET_BASE_URL}/images/order_creation.png` };

/** Stands until the gateway has taken over, so that no second order can begin meanwhile. */
export function OrderCreationSheet({ open }: { open: boolean }) {
  return (
    <BottomSheet
      {...KEPT_OPEN}
      height={280}
      open={open}
      trackingData={{ extraInfo: { header: 'Creating your order' } }}
    >
      <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.margin }}>
        <ImageView source={PICTURE} style={{ width: 170, height: 96 }} />
        <TextView accessibilityLiveRegion="polite" type={TextType.Subtitle1}>
          Creating your order...
        </TextView>
      </View>
    </BottomSheet>
  );
}

export function ProcessingSheet({ open }: { open: boolean }) {
  return (
    <BottomSheet
      {...KEPT_OPEN}
      height={DIMENS.thumbnailHeight + DIMENS.largeMargin}
      open={open}
      trackingData={{ extraInfo: { header: 'Processing your payment' } }}
    >
      <BottomSheetLoader loadingType="loading" message="Processing your payment" />
    </BottomSheet>
  );
}
