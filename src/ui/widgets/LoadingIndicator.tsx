import { View } from 'react-native';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { Spinner } from '@/ui/kit/Spinner';

/** A spinner in the middle of the free space. For a whole screen use `Loader`. */
export const LoadingIndicator = () => (
  <View style={{ flex: 1, minHeight: 64, alignItems: 'center', justifyContent: 'center' }}>
    <Spinner size="large" />
  </View>
);

/**
 * Blocks its screen while a request is in flight. The back button calls `onLeave`; the caller then tells the user the
 * outcome later. A screen that a link opens above is not blocked.
 */
export function WaitingOverlay({ onLeave }: { onLeave: () => void }) {
  return (
    <ScreenLayer onRequestClose={onLeave}>
      <View style={{ flex: 1, backgroundColor: 'rgba(20, 18, 16, 0.5)' }}>
        <LoadingIndicator />
      </View>
    </ScreenLayer>
  );
}
