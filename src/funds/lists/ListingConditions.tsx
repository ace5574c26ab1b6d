import { useState } from 'react';
import { useNavigation } from '@/app/navigation/useNavigation';
import { FundListBar } from '@/funds/FundListBar';
import { NO_FILTERS } from '@/funds/search/filters';
import { EVENT_ICON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { recordPress } from '@/services/analytics';
import { SORT_MF_BY } from '@/services/searchIndexes';
import type { SheetCloseReason } from '@/ui/kit/BottomSheet';
import { SortSheet } from '@/ui/widgets/SortSheet';
import type { Conditions, useListing } from './useListing';

interface ListingConditionsProps extends Pick<ReturnType<typeof useListing>, 'busy'> {
  conditions: Conditions;
  onChange: (change: Partial<Conditions>, cause: 'filter' | 'sort') => void;
  /** Properties of the list in analytics. */
  common: { header: string; category: string };
}

/** The bar below a list that filters and sorts it. */
export function ListingConditions({ conditions, onChange, busy, common }: ListingConditionsProps) {
  const navigation = useNavigation();
  const [isSorting, setSorting] = useState(false);
  const openFilters = () =>
    navigation.navigate(RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN, {
      filters: conditions.filters,
      onSearch: (filters, facetFilters, numericFilters, count) =>
        onChange({ filters, facetFilters, numericFilters, count }, 'filter'),
      OnResetFilters: () => onChange({ filters: undefined, ...NO_FILTERS }, 'filter'),
    });
  const sortBy = (key: string) => {
    setSorting(false);
    onChange({ sortBy: key }, 'sort');
    const label = SORT_MF_BY.find((option) => option.key === key)?.label;
    if (label) recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label, ...common, subHeader: key } });
  };
  const closeInfo = { ...common, subHeader: conditions.sortBy };
  const closeSort = (reason?: SheetCloseReason) => {
    if (!isSorting) return;
    setSorting(false);
    if (reason) recordPress({ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'X', ...closeInfo } });
  };
  return (
    <>
      <FundListBar
        busy={busy}
        extraInfo={common}
        filterCount={conditions.count}
        isAccent
        onFilter={openFilters}
        onSort={() => setSorting(true)}
        order={SORT_MF_BY.find(({ key }) => key === conditions.sortBy)?.label}
      />
      <SortSheet
        closeInfo={closeInfo}
        closeOnDragDown
        eventName=""
        isClosable
        onClose={closeSort}
        onReset={() => sortBy('')}
        onSelect={sortBy}
        open={isSorting}
        options={SORT_MF_BY}
        selected={conditions.sortBy}
        title="Sort by"
        trackingData={{ extraInfo: { label: 'Sort by', ...common, stage: conditions.sortBy } }}
      />
    </>
  );
}
