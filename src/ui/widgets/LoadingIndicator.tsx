import { View } from 'react-native';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { Spinner } from '@/ui/kit/Spinner';

/** Fills its place with a spinner; `Loader` is the one for a whole screen. */
export const LoadingIndicator = () => (
  <View style={{ flex: 1, minHeight: 64, alignItems: 'center', justifyContent: 'center' }}>
    <Spinner size="large" />
  </View>
);

/**
 * Holds the screen still while a request is on its way: draw it for as long as that takes. The back button leaves it:
 * whoever does is told what came of it. It keeps nobody from a screen that a link opens above.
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
