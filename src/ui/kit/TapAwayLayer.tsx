import type { ReactNode } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { pressOnce } from './pressOnce';

/** Lies over the screen until a tap beside its content. That ground is no pressable: one would take the focus. */
export function TapAwayLayer({ onClose, children }: { onClose: () => void; children: ReactNode }) {
  return (
    <Modal onRequestClose={onClose} statusBarTranslucent transparent>
      <View
        onResponderRelease={(event) => pressOnce(event, onClose)}
        onStartShouldSetResponder={() => true}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </Modal>
  );
}
