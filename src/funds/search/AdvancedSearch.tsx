import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useGetSocialLabelsQuery } from '@/funds/documents.generated';
import { Color } from '@/names/colors';
import { filterOptions } from '@/names/options';
import { TextType } from '@/names/textTypes';
import { type FundFilters, isFilterEmpty } from '@/services/fundFilter';
import { Button, Divider, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { MultiChipSelector } from '@/ui/widgets/MultiChipSelector';
import { Selector02 } from '@/ui/widgets/Selector02';
import { socialLabelUtil } from '@/ui/widgets/socialLabelUtil';
import { AmcFilter } from './AmcFilter';
import { hasSameConditions, optionIndex, trackedFilters } from './filters';
import { SocialLabelFilter, SocialLabelsWaiting } from './SocialLabelFilter';

interface AdvancedSearchProps {
  initialFilter: FundFilters;
  onSearch: (filters: FundFilters) => void;
  onReset?: () => void;
  shouldShowHeader?: boolean;
}

const CHOICES = {
  minAmount: filterOptions.minInvestmentAmounts,
  returns: filterOptions.returns,
  rating: filterOptions.rating,
} as const;
type Choice = keyof typeof CHOICES;

const styles = StyleSheet.create({
  page: { flex: 1 },
  search: { margin: 0 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: DIMENS.margin },
  content: { paddingBottom: DIMENS.largeMargin },
  section: { marginTop: DIMENS.margin20, gap: DIMENS.marginMedium },
  padded: { paddingHorizontal: DIMENS.margin },
  // Pills have a margin of 8 on both sides.
  pills: { paddingHorizontal: DIMENS.mediumMargin },
});

const toggled = (keys: readonly string[] = [], key: string, isOn: boolean) =>
  isOn ? [...keys, key] : keys.filter((other) => other !== key);

/** Removes chosen options that are no longer offered. */
function withoutOldOptions(filters: FundFilters): FundFilters {
  const validKey = (field: Choice) => CHOICES[field][optionIndex(CHOICES[field], filters[field])]?.key;
  return {
    ...filters,
    minAmount: validKey('minAmount'),
    returns: validKey('returns'),
    rating: validKey('rating'),
  } as FundFilters;
}

const Section = ({ title, wide = false, children }: { title: string; wide?: boolean; children: ReactNode }) => (
  <View style={styles.section}>
    <TextView numberOfLines={1} style={styles.padded} type={TextType.Headline4}>
      {title}
    </TextView>
    {wide ? children : <View style={styles.padded}>{children}</View>}
  </View>
);

/** The form for the filters of a search. They are applied when the user presses "Search". */
export function AdvancedSearch({ initialFilter, onSearch, onReset, shouldShowHeader = true }: AdvancedSearchProps) {
  const [filters, setFilters] = useState(() => withoutOldOptions(initialFilter));
  const change = (part: FundFilters) => setFilters((before) => ({ ...before, ...part }));
  const isEmpty = isFilterEmpty(filters);
  // "Search" is also needed when the user has removed the last filter, to see all funds again.
  const [initialFilters] = useState(filters);
  const isChanged = !hasSameConditions(filters, initialFilters);
  const { data, loading } = useGetSocialLabelsQuery({ fetchPolicy: 'cache-and-network' });
  const labels = socialLabelUtil.byPriority(data?.socialLabels ?? []);

  const pills = (field: Choice, category: string, icons = {}) => (
    <ScrollView contentContainerStyle={styles.pills} horizontal showsHorizontalScrollIndicator={false}>
      <Selector02
        extraInfo={{ category }}
        items={CHOICES[field].map(({ label }) => label)}
        onDeselect={() => change({ [field]: undefined })}
        onSelect={(index) => change({ [field]: CHOICES[field][index]?.key })}
        selecteIndex={optionIndex(CHOICES[field], filters[field])}
        {...icons}
      />
    </ScrollView>
  );
  const tracked = () => {
    const { minAmount = '', returns = '', rating = '' } = trackedFilters(filters);
    const categories = filterOptions.categories.filter(({ key }) => filters.categoryList?.includes(key));
    return {
      label: 'Search',
      category: categories.map(({ key }) => key).join(', '),
      minimumInvestmentAmount: minAmount,
      returns,
      ratings: rating,
      fundHouses: filters.fundHouses?.join(', '),
    };
  };

  return (
    <View style={styles.page}>
      {shouldShowHeader ? (
        <>
          <View style={styles.head}>
            <TextView type={TextType.Headline4}>Advanced Search</TextView>
            <Button
              block={false}
              disabled={isEmpty}
              label="Reset"
              mode="text"
              onPress={() => {
                setFilters({ fundHouses: [], socialApprovalLabels: [] });
                onReset?.();
              }}
              small
            />
          </View>
          <Divider />
        </>
      ) : null}
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <Section title="Category">
          <MultiChipSelector
            items={filterOptions.categories}
            onItemClicked={(key, isOn) => change({ categoryList: toggled(filters.categoryList, key, isOn) })}
            selectedItems={filters.categoryList ?? []}
            trackingData={{ extraInfo: { category: 'category' } }}
          />
        </Section>
        <Section title="Type">
          <MultiChipSelector
            items={filterOptions.types}
            onItemClicked={(key, isOn) => change({ planTypes: toggled(filters.planTypes, key, isOn) })}
            selectedItems={filters.planTypes ?? []}
            trackingData={{ extraInfo: { category: 'planType' } }}
          />
        </Section>
        <Section title="Min. Investment Amount" wide>
          {pills('minAmount', 'Min. Investment Amount')}
        </Section>
        <Section title="5 Year Return (CAGR)" wide>
          {pills('returns', '5 Year Return (CAGR)')}
        </Section>
        <Section title="Morningstar Rating" wide>
          {pills('rating', 'Tallix Rating', {
            leftIcon: 'star-unselected',
            leftIconSelected: 'star-selected',
            selectedIconColor: Color.BG38,
          })}
        </Section>
        {labels.length || (loading && !data) ? (
          <Section title="Expert Picks">
            {data ? (
              <SocialLabelFilter
                allLabels={labels}
                onSelectionChange={(label, isOn) => {
                  const others = (filters.socialApprovalLabels ?? []).filter(({ id }) => id !== label.id);
                  change({ socialApprovalLabels: isOn ? [...others, label] : others });
                }}
                selectedLabels={filters.socialApprovalLabels ?? []}
              />
            ) : (
              <SocialLabelsWaiting />
            )}
          </Section>
        ) : null}
        <Section title="Asset Management Company (AMC)">
          <AmcFilter
            onSelectionChange={(key, isOn) => change({ fundHouses: toggled(filters.fundHouses, key, isOn) })}
            selectedAmc={filters.fundHouses ?? []}
          />
        </Section>
      </ScrollView>
      {isEmpty && !isChanged ? null : (
        <FootBar>
          <Button
            label="Search"
            onPress={() => onSearch(filters)}
            style={styles.search}
            trackingData={{ extraInfo: tracked() }}
          />
        </FootBar>
      )}
    </View>
  );
}
