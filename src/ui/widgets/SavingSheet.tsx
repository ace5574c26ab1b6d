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
 * Lies over a form while what it holds is on its way, so that nothing is changed or sent twice meanwhile. The back
 * button leaves both: whoever has gone is told what came of it.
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
