import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { typeLabel } from './fundIndex';

const styles = StyleSheet.create({
  tags: { flexDirection: 'row', flexWrap: 'wrap', gap: DIMENS.mediumMargin, marginTop: DIMENS.smallMargin },
  tag: { borderWidth: 1, borderRadius: DIMENS.radius8, paddingHorizontal: DIMENS.mediumPadding },
});

/** The type of a fund, as tags below its name. */
export function KindTags({ tags }: { tags: readonly string[] }) {
  const theme = useTheme();
  return (
    <View style={styles.tags}>
      {tags.map((tag) => (
        <View key={tag} style={[styles.tag, { borderColor: theme[Color.Border2] }]}>
          <TextView color={Color.Text3} type={TextType.Body3}>
            {typeLabel(tag)}
          </TextView>
        </View>
      ))}
    </View>
  );
}
