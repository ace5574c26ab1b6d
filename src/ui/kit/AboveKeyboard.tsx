import { type ReactNode, useContext, useState, useSyncExternalStore } from 'react';
import { Keyboard, type StyleProp, View, type ViewStyle } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';

interface AboveKeyboardProps {
  /** False for a page that another screen covers: it keeps its size, so that its lists keep their scroll position. */
  isInFront?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

function onKeyboardChange(notify: () => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', notify),
    Keyboard.addListener('keyboardDidHide', notify),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}

export const useIsKeyboardOpen = (): boolean => useSyncExternalStore(onKeyboardChange, () => Keyboard.isVisible());

const keyboardTop = () => (Keyboard.isVisible() ? Keyboard.metrics()?.screenY : undefined);
const noKeyboard = () => undefined;

/**
 * Ends its content above the keyboard, which Android lays over the app. While the keyboard is open there is no bottom
 * inset, since the keyboard also covers the system's navigation bar.
 *
 * It also keeps its content between the system's bars at the sides, which a turned phone has in split screen.
 */
export function AboveKeyboard({ isInFront = true, style, children }: AboveKeyboardProps) {
  const insets = useContext(SafeAreaInsetsContext);
  const top = useSyncExternalStore(onKeyboardChange, isInFront ? keyboardTop : noKeyboard);
  const [bottomEdge, setBottomEdge] = useState(0);
  const covered = top === undefined ? 0 : Math.max(0, bottomEdge - top);
  return (
    <View
      onLayout={({ nativeEvent: { layout } }) => setBottomEdge(layout.y + layout.height)}
      style={[
        style,
        { paddingLeft: insets?.left, paddingRight: insets?.right },
        covered > 0 && { paddingBottom: covered },
      ]}
    >
      <SafeAreaInsetsContext.Provider value={insets && covered > 0 ? { ...insets, bottom: 0 } : insets}>
        {children}
      </SafeAreaInsetsContext.Provider>
    </View>
  );
}
