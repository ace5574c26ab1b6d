import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CopyButton } from './CopyButton';

const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignSelf: 'flex-start',
    alignItems: 'center',
    maxWidth: '100%',
    gap: DIMENS.mediumMargin,
    marginVertical: DIMENS.smallMargin,
    paddingHorizontal: DIMENS.mediumPadding,
    paddingVertical: DIMENS.smallPadding,
    borderRadius: DIMENS.borderRadius,
    borderWidth: DIMENS.borderWidth,
  },
  text: { flexShrink: 1 },
});

/** A text with a button to copy it, such as an address that the user needs in another app. */
export function CopyTextView({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.chip, { backgroundColor: theme[Color.BG], borderColor: theme[Color.Secondary] }]}>
      <TextView numberOfLines={1} style={styles.text} type={TextType.Action}>
        {text}
      </TextView>
      <CopyButton field={text} text={text} />
    </View>
  );
}
