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

/** What lies around something that is open. It is no pressable: one would take the focus. */
export const TapAwayBackdrop = ({ onTap, style = StyleSheet.absoluteFill, ...rest }: GroundProps) => (
  <View
    {...rest}
    onResponderRelease={(event) => pressOnce(event, onTap)}
    onStartShouldSetResponder={() => true}
    style={style}
  />
);

/** Lies over the screen until a tap beside its content. */
export function TapAwayLayer({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <ScreenLayer onRequestClose={onClose}>
      <TapAwayBackdrop onTap={onClose} />
      {children}
    </ScreenLayer>
  );
}
