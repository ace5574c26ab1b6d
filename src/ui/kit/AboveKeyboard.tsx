import { type ReactNode, useContext, useState, useSyncExternalStore } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

interface AboveKeyboardProps {
  /** A covered page keeps its size, so that its lists keep their place. */
  isInFront?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

function watchKeyboard(notify: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', notify),
    Keyboard.addListener('keyboardDidHide', notify),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

const keyboardTop = () => (Keyboard.isVisible() ? Keyboard.metrics()?.screenY : undefined);
const noKeyboard = () => undefined;

/**
 * Android draws the app behind the system's bars, and then lays the keyboard over it. What stands here ends above the
 * keyboard, which also hides the lower bar that its content would keep clear of.
 */
export function AboveKeyboard({ isInFront = true, style, children }: AboveKeyboardProps) {
  const insets = useContext(SafeAreaInsetsContext);
  const top = useSyncExternalStore(watchKeyboard, isInFront ? keyboardTop : noKeyboard);
  const [bottomEdge, setBottomEdge] = useState(0);
  const covered = top === undefined ? 0 : Math.max(0, bottomEdge - top);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setBottomEdge(layout.y + layout.height)}
      style={[style, covered > 0 && { paddingBottom: covered }]}
    >
      <SafeAreaInsetsContext.Provider value={insets && covered > 0 ? { ...insets, bottom: 0 } : insets}>
        {children}
      </SafeAreaInsetsContext.Provider>
    </View>
  );
}
