import { ActivityIndicator, Modal, View } from 'react-native';
import { Color } from '@/names/colors';
import { useTheme } from '@/ui/theme/ThemeContext';

/** Fills its place with a spinner; `Loader` is the one for a whole screen. */
export function LoadingIndicator() {
  const theme = useTheme();
  return (
    <View
      accessibilityRole="progressbar"
      style={{ flex: 1, minHeight: 64, alignItems: 'center', justifyContent: 'center' }}
    >
      <ActivityIndicator color={theme[Color.Primary]} size="large" />
    </View>
  );
}

/** Holds the screen still while a request is on its way: draw it for as long as that takes. */
export function WaitingOverlay() {
  return (
    <Modal statusBarTranslucent transparent>
      <View style={{ flex: 1, backgroundColor: 'rgba(20, 18, 16, 0.5)' }}>
        <LoadingIndicator />
      </View>
    </Modal>
  );
}
