import type { TrackingData } from '@/names/tracking';
import { BottomSheet } from '@/ui/kit/BottomSheet';
import { BottomSheetLoader } from './BottomSheetLoader';

export interface SavingSheetProps {
  open: boolean;
  message?: string;
  trackingData?: TrackingData;
}

/** Lies over a form while what it holds is on its way, so that nothing is changed or sent twice meanwhile. */
export function SavingSheet({ open, message = 'Saving details', trackingData }: SavingSheetProps) {
  return (
    <BottomSheet
      closeOnDragDown={false}
      closeOnPressBack={false}
      closeOnPressMask={false}
      height={70}
      open={open}
      trackingData={{ ...trackingData, extraInfo: { label: message, ...trackingData?.extraInfo } }}
    >
      <BottomSheetLoader loadingType="loading" message={message} />
    </BottomSheet>
  );
}
