import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { TapAwayBackdrop } from '@/ui/kit/TapAwayLayer';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const OPTIONS = {
  'image-camera': 'Take Photo..',
  'image-library': 'Choose Photo from Library...',
  pdf: 'Choose PDF...',
} as const;

export type MediaOption = keyof typeof OPTIONS;

interface Props {
  isVisible: boolean;
  onDismiss: () => void;
  onMediaOptionSelected: (option: MediaOption) => void;
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(52, 52, 52, 0.8)',
  },
  card: { width: '80%', padding: DIMENS.padding, borderRadius: DIMENS.borderRadius },
  title: { marginBottom: DIMENS.mediumMargin },
  option: { paddingVertical: DIMENS.mediumPadding },
});

/** Asks where the document comes from. The parent must close it after the choice. */
export function MediaOptionsModal({ isVisible, onDismiss, onMediaOptionSelected }: Props) {
  const theme = useTheme();
  return (
    <ScreenLayer animationType="fade" onRequestClose={onDismiss} visible={isVisible}>
      <TapAwayBackdrop onTap={onDismiss} style={styles.backdrop}>
        <View style={[styles.card, { backgroundColor: theme[Color.BG] }]}>
          <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
            Upload Document
          </TextView>
          {(Object.keys(OPTIONS) as MediaOption[]).map((option) => (
            <Touchable key={option} onPress={() => onMediaOptionSelected(option)} style={styles.option}>
              <TextView type={TextType.Body}>{OPTIONS[option]}</TextView>
            </Touchable>
          ))}
        </View>
      </TapAwayBackdrop>
    </ScreenLayer>
  );
}
