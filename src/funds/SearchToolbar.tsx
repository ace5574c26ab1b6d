import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 56, paddingRight: DIMENS.margin, elevation: 4 },
  back: { paddingVertical: DIMENS.mediumMargin, paddingHorizontal: DIMENS.margin },
  search: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 36,
    paddingHorizontal: DIMENS.mediumPadding,
    borderRadius: DIMENS.radius4,
  },
  hint: { flex: 1 },
});

/** A header with a back button, and a button that looks like a search field and opens the search. */
export function SearchToolbar() {
  const theme = useTheme();
  const navigation = useNavigation();
  return (
    <View style={[styles.bar, { backgroundColor: theme[Color.BG] }]}>
      <Touchable accessibilityLabel="Back" hitSlop={8} onPress={navigation.goBack} style={styles.back}>
        <Icon name="back" type="highlight" />
      </Touchable>
      <Touchable
        hitSlop={8}
        onPress={() => navigation.push(RouteNames.SEARCH_ROUTE)}
        style={[styles.search, { backgroundColor: theme[Color.Disabled] }]}
      >
        <TextView color={Color.Text4} ellipsizeMode="tail" numberOfLines={1} style={styles.hint} type={TextType.Body}>
          Search mutual funds and packs
        </TextView>
        <Icon name="search" size={20} />
      </Touchable>
    </View>
  );
}
