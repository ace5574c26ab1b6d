import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { SAVE_ASSET_BASE_URL } from '@/services/assets';
import { BottomSheet, TextView } from '@/ui/kit';
import { SlowNote } from '@/ui/kit/SlowNote';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetLoader } from '@/ui/widgets/BottomSheetLoader';
import { ImageView } from '@/ui/widgets/ImageView';
import { MAY_TAKE_A_MINUTE } from '@/ui/widgets/OnItsWay';

const PICTURE = { uri: `${SAVE_ASSET_BASE_URL}/images/order_creation.png` };

const styles = StyleSheet.create({
  creation: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.margin,
    paddingHorizontal: DIMENS.padding,
  },
  centred: { textAlign: 'center' },
});

interface Props {
  open: boolean;
  /** The user leaves without waiting. The caller has to tell them the outcome on another screen. */
  onLeave: () => void;
}

/** Covers the page, so that no second order can be started. Only the back button closes it, together with the page. */
function WaitingSheet({
  open,
  onLeave,
  header,
  height,
  children,
}: Props & { header: string; height?: number; children: ReactNode }) {
  return (
    <BottomSheet
      closeOnDragDown={false}
      closeOnPressMask={false}
      // Without a slide, during which the checkout could still open over the page that the user goes back to.
      closeDuration={open ? 0 : undefined}
      height={height}
      onClose={(reason) => reason === 'user' && onLeave()}
      open={open}
      trackingData={{ extraInfo: { header } }}
    >
      {children}
      <SlowNote text={MAY_TAKE_A_MINUTE} />
    </BottomSheet>
  );
}

/** Shown until the gateway's page opens. */
export function OrderCreationSheet({ isChecking, ...sheet }: Props & { isChecking: boolean }) {
  return (
    <WaitingSheet {...sheet} header="Creating your order" height={280}>
      <View style={styles.creation}>
        <ImageView source={PICTURE} style={{ width: 170, height: 96 }} />
        <TextView accessibilityLiveRegion="polite" style={styles.centred} type={TextType.Subtitle1}>
          {isChecking ? 'Checking whether your order has reached us...' : 'Creating your order...'}
        </TextView>
      </View>
    </WaitingSheet>
  );
}

export function ProcessingSheet(sheet: Props) {
  return (
    <WaitingSheet {...sheet} header="Processing your payment">
      <BottomSheetLoader loadingType="loading" message="Processing your payment" />
    </WaitingSheet>
  );
}
