import { FlatList, StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { Divider, TextView, Touchable } from '@/ui/kit';
import { PressArea } from '@/ui/kit/PressArea';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { DIMENS } from '@/ui/theme/dimens';
import { Ground } from '@/ui/theme/Ground';
import { COLORS } from '@/ui/theme/themeConfig';
import { RAZORPAY_ERROR_CODES } from './paymentErrors';

interface ErrorSimulationModalProps {
  isVisible: boolean;
  onDismiss: () => void;
  onErrorCodePressed: (code: string) => void;
}

const styles = StyleSheet.create({
  backdrop: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(20, 18, 16, 0.5)',
  },
  panel: { width: '90%', height: '80%', padding: DIMENS.padding, backgroundColor: COLORS.white },
  row: { minHeight: DIMENS.actionableHeight, justifyContent: 'center' },
});

/** For testers: chooses the outcome of the payment for the order that was just placed. */
export function ErrorSimulationModal({ isVisible, onDismiss, onErrorCodePressed }: ErrorSimulationModalProps) {
  return (
    <ScreenLayer animationType="fade" onRequestClose={onDismiss} visible={isVisible}>
      <PressArea accessibilityLabel="Close" isStill onPress={onDismiss} style={styles.backdrop}>
        <Ground is="light">
          <View style={styles.panel}>
            <TextView type={TextType.Headline4}>
              Select an error reason or select NORMAL_FLOW to proceed with normal flow
            </TextView>
            <Divider style={{ marginVertical: DIMENS.mediumMargin }} />
            <FlatList
              data={RAZORPAY_ERROR_CODES}
              keyExtractor={(code) => code}
              renderItem={({ item }) => (
                <Touchable onPress={() => onErrorCodePressed(item)} style={styles.row}>
                  <TextView type={TextType.Body}>{item}</TextView>
                </Touchable>
              )}
            />
          </View>
        </Ground>
      </PressArea>
    </ScreenLayer>
  );
}
