import { useNavigation } from '@/app/navigation/useNavigation';
import type { TrackingData } from '@/names/tracking';
import { BottomSheet } from '@/ui/kit/BottomSheet';
import { BottomSheetLoader } from './BottomSheetLoader';

export interface SavingSheetProps {
  open: boolean;
  message?: string;
  trackingData?: TrackingData;
}

/**
 * Covers a form while it is being saved, so that the user can neither change nor send it again. The back button leaves
 * the sheet and the form; the caller then tells the user the outcome later.
 */
export function SavingSheet({ open, message = 'Saving details', trackingData }: SavingSheetProps) {
  const { goBack } = useNavigation();
  return (
    <BottomSheet
      closeOnDragDown={false}
      closeOnPressMask={false}
      height={70}
      onClose={(reason) => reason === 'user' && goBack()}
      open={open}
      trackingData={{ ...trackingData, extraInfo: { label: message, ...trackingData?.extraInfo } }}
    >
      <BottomSheetLoader loadingType="loading" message={message} />
    </BottomSheet>
  );
}
