import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { SAMPLE_STATEMENT } from '@/services/assets';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { ScreenLayer } from '@/ui/kit/ScreenLayer';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { AspectImageView } from '@/ui/widgets/AspectImageView';

const styles = StyleSheet.create({
  ground: { flex: 1, justifyContent: 'center', padding: DIMENS.padding, backgroundColor: 'rgba(20, 18, 16, 0.5)' },
  window: { flexShrink: 1, borderRadius: DIMENS.radius12, padding: DIMENS.padding, gap: DIMENS.marginMedium },
  head: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1 },
  scroll: { flexGrow: 0 },
});

/** An example of the statement that the user needs. */
export function SampleStatement({ onClose }: { onClose: () => void }) {
  const theme = useTheme();
  return (
    <ScreenLayer animationType="fade" onRequestClose={onClose}>
      <View style={styles.ground}>
        <Touchable accessible={false} onPress={onClose} style={StyleSheet.absoluteFill} tabIndex={-1} />
        <View style={[styles.window, { backgroundColor: theme[Color.BG4] }]}>
          <View style={styles.head}>
            <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
              Sample Statement
            </TextView>
            <Touchable accessibilityLabel="Close" hitSlop={12} onPress={onClose}>
              <Icon name="close" />
            </Touchable>
          </View>
          <ScrollView style={styles.scroll}>
            <AspectImageView accessibilityLabel="A sample statement" url={SAMPLE_STATEMENT} />
          </ScrollView>
        </View>
      </View>
    </ScreenLayer>
  );
}
