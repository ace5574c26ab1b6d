import { View } from 'react-native';
import { LiveRegion } from '@/ui/kit/LiveRegion';
import { Spinner } from '@/ui/kit/Spinner';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';

export interface BottomSheetLoaderProps {
  /** "loading" shows the spinner. */
  loadingType?: string;
  message?: string;
}

/** A row with a spinner and a message, for a sheet. */
export function BottomSheetLoader({ loadingType, message }: BottomSheetLoaderProps) {
  return (
    <LiveRegion style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'center' }}>
      <View style={{ margin: DIMENS.margin }}>
        {loadingType === 'loading' ? <Spinner isSilent={Boolean(message)} size="large" /> : null}
      </View>
      <View style={{ flex: 1, padding: DIMENS.padding }}>
        <TextView>{message}</TextView>
      </View>
    </LiveRegion>
  );
}
