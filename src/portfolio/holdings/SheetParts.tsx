import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  fact: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: DIMENS.margin,
    minHeight: 44,
  },
  note: { padding: DIMENS.paddingMedium, borderRadius: DIMENS.radius8 },
});

/** Names and values in a sheet, separated by thin lines. */
export function SheetFacts({ facts }: { facts: readonly (readonly [name: string, value: string])[] }) {
  const theme = useTheme();
  return (
    <View>
      {facts.map(([name, value], index) => (
        <View
          key={name}
          style={[
            styles.fact,
            index > 0 && { borderTopWidth: DIMENS.borderWidth, borderTopColor: theme[Color.Border1] },
          ]}
        >
          <TextView color={Color.Text2} type={TextType.Body}>
            {name}
          </TextView>
          <TextView type={TextType.Action}>{value}</TextView>
        </View>
      ))}
    </View>
  );
}

export function SheetNote({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.note, { backgroundColor: theme[Color.BG2] }]}>
      <TextView color={Color.Text2} type={TextType.Tag3}>
        {text}
      </TextView>
    </View>
  );
}
