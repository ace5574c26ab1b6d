import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { pressOnce } from './pressOnce';
import { ScreenLayer } from './ScreenLayer';

interface GroundProps {
  onTap: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}

/**
 * The area around an open menu or sheet, which closes with a tap there. It is no pressable, since that would take the
 * keyboard focus.
 */
export const TapAwayBackdrop = ({ onTap, style = StyleSheet.absoluteFill, ...rest }: GroundProps) => (
  <View
    {...rest}
    onResponderRelease={(event) => pressOnce(event, onTap)}
    onStartShouldSetResponder={() => true}
    style={style}
  />
);

/** Covers the screen until the user taps beside its content. Use it for menus. */
export function TapAwayLayer({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <ScreenLayer onRequestClose={onClose}>
      <TapAwayBackdrop onTap={onClose} />
      {children}
    </ScreenLayer>
  );
}
