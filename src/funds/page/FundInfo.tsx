import { type StyleProp, StyleSheet, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Icon, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Explained } from './Explained';
import { useFund } from './FundContext';

const styles = StyleSheet.create({
  frame: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    borderWidth: 2,
    borderRadius: DIMENS.radius16,
    paddingHorizontal: DIMENS.margin,
    paddingVertical: DIMENS.mediumMargin,
  },
  fact: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    paddingVertical: DIMENS.marginMedium,
    gap: DIMENS.mediumMargin,
  },
  text: { flex: 1, alignItems: 'flex-start' },
});

/** The key facts in two columns. */
export function FundInfo({ style }: { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { info } = useFund();
  return (
    <View style={[styles.frame, { borderColor: theme[Color.Border1] }, style]}>
      {info.map(({ key, value, icon, tooltip }) => (
        <View key={key} style={[styles.fact, { width: (width - 32) / 2 - 22 }]}>
          {icon ? <Icon name={icon} type="normal" /> : null}
          <View style={styles.text}>
            <Explained text={key} tooltip={tooltip?.length ? tooltip : null} />
            <TextView type={TextType.Headline4}>{value}</TextView>
          </View>
        </View>
      ))}
    </View>
  );
}
