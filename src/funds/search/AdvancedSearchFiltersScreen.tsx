import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import type { FundFilters } from '@/services/fundFilter';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { AdvancedSearch } from './AdvancedSearch';
import { type TranslatedFilters, translateFilters } from './filters';

export interface AdvancedSearchFiltersParams {
  filters?: FundFilters;
  onSearch?: (
    filters: FundFilters,
    facetFilters: TranslatedFilters['facetFilters'],
    numericFilters: TranslatedFilters['numericFilters'],
    count: number,
  ) => void;
  OnResetFilters?: () => void;
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', height: 56, gap: DIMENS.margin, paddingHorizontal: DIMENS.margin },
  title: { flex: 1 },
});

/** The filters of a list on another screen, which gets them through the callbacks in the route parameters. */
export default function AdvancedSearchFiltersScreen() {
  const navigation = useNavigation();
  const { filters = {}, onSearch, OnResetFilters } = useParams<'ADVANCED_SEARCH_FILTERS_SCREEN'>();
  const leave = (eventName: string, label: string) => {
    navigation.goBack();
    setTimeout(() => recordPress({ eventName, extraInfo: { label } }));
  };
  return (
    <Page>
      <View style={styles.bar}>
        <Touchable accessibilityLabel="Close" hitSlop={12} onPress={() => leave(EVENT_ICON_CLICKED, 'X')}>
          <Icon name="close" size={24} />
        </Touchable>
        <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
          Filters
        </TextView>
        <Touchable
          hitSlop={12}
          onPress={() => {
            OnResetFilters?.();
            leave(EVENT_TEXT_CLICKED, 'Reset');
          }}
        >
          <TextView color={Color.Primary} type={TextType.Action}>
            Reset
          </TextView>
        </Touchable>
      </View>
      <AdvancedSearch
        initialFilter={filters}
        onSearch={(chosen) => {
          const { facetFilters, numericFilters, count } = translateFilters(chosen);
          onSearch?.({ ...chosen }, facetFilters, numericFilters, count);
          navigation.goBack();
        }}
        shouldShowHeader={false}
      />
    </Page>
  );
}
