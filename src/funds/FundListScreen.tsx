import { FlashList } from '@shopify/flash-list';
import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useParams } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { useBeginsAtTop } from '@/funds/useBeginsAtTop';
import { Color } from '@/names/colors';
import type { FundType } from '@/names/fundTypes';
import { TextType } from '@/names/textTypes';
import { ALGOLIA_FUND_INDEX, getSortBy, SORT_MF_BY } from '@/services/searchIndexes';
import { Spinner, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { FundItem } from '@/ui/widgets/FundItem';
import { Page } from '@/ui/widgets/Page';
import { SortSheet } from '@/ui/widgets/SortSheet';
import { FundHouseSheet } from './FundHouseSheet';
import { FundListBar } from './FundListBar';
import { type FacetFilters, type FundRecord, searchFunds } from './fundIndex';
import { facetFiltersOf, filterCount, listedReturn, NO_FILTER } from './fundList';
import { NoFunds } from './NoFunds';
import { SearchToolbar } from './SearchToolbar';

export interface FundListParams {
  fundType: FundType;
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  // `FundItem` has a margin of 2 on both sides.
  list: { paddingHorizontal: DIMENS.margin - 2, paddingBottom: DIMENS.largeMargin },
  heading: { paddingTop: DIMENS.margin, paddingHorizontal: 2, gap: DIMENS.smallMargin },
  message: { alignItems: 'center', gap: DIMENS.mediumMargin, padding: DIMENS.largePadding },
  centred: { flex: 1, justifyContent: 'center' },
});

const Message = ({ alone, children }: { alone: boolean; children: ReactNode }) => (
  <View style={[styles.message, alone && styles.centred]}>{children}</View>
);

function FundRow({ fund, sortKey }: { fund: FundRecord; sortKey: string }) {
  return (
    <FundItem
      {...listedReturn(sortKey, fund.fundMetaData)}
      fundName={fund.fundName}
      imgUrl={fund.imageUrl}
      minLumsumAmount={fund.minAmount}
      minSipAmount={fund.minSipAmount}
      productId={fund.productId}
      rating={fund.morningStarRating}
    />
  );
}

/** The best funds of one type. Filter and order are reset when the user leaves the screen. */
export default function FundListScreen() {
  const fundType = useParams<'FUNDLIST_ROUTE'>().fundType;
  const [sortKey, setSortKey] = useState<string>(getSortBy(fundType.sortBy).key);
  const [filter, setFilter] = useState(NO_FILTER);
  const [queriedHouses, setQueriedHouses] = useState(filter.fundHouses);
  const [wasReset, setWasReset] = useState(false);
  const [sheet, setSheet] = useState<'filter' | 'sort'>();
  const { data, loading, failed, load, clear } = useLatestResponse(async (order: string, filters: FacetFilters) => ({
    filters,
    funds: await searchFunds(order, filters),
  }));
  const funds = data?.funds;
  const beginsAtTop = useBeginsAtTop<FundRecord>(data?.filters);

  const query = () => {
    setQueriedHouses(filter.fundHouses);
    load(sortKey || ALGOLIA_FUND_INDEX, facetFiltersOf(fundType, filter));
  };
  // A new order clears the list at once. After a new filter the old funds stay until the response arrives.
  useEffect(() => {
    clear();
    query();
  }, [sortKey]);

  const closeSheet = () => setSheet(undefined);
  const sortBy = (key: string) => {
    setSortKey(key);
    closeSheet();
  };
  const count = filterCount(filter);
  const hasFunds = Boolean(funds?.length);

  return (
    <Page>
      <SearchToolbar />
      <View style={styles.content}>
        {loading ? (
          <Message alone={!hasFunds}>
            <Spinner isSilent size="large" />
            <TextView color={Color.Text3} type={TextType.Body}>{`Loading ${fundType.title} mutual funds`}</TextView>
          </Message>
        ) : null}
        {failed ? (
          <View>
            <ErrorLoading onReload={query} />
          </View>
        ) : null}
        {!loading && !failed && funds && !hasFunds ? (
          <View style={styles.centred}>
            <NoFunds isFiltered />
          </View>
        ) : null}
        {hasFunds ? (
          <FlashList
            {...beginsAtTop}
            contentContainerStyle={styles.list}
            data={funds}
            keyExtractor={({ productId }) => String(productId)}
            ListHeaderComponent={
              <View style={styles.heading}>
                <TextView type={TextType.Headline2}>{`${fundType.title} mutual funds`}</TextView>
                <TextView color={Color.Text3} type={TextType.Body}>
                  {fundType.detail}
                </TextView>
              </View>
            }
            renderItem={({ item }) => <FundRow fund={item} sortKey={sortKey} />}
          />
        ) : null}
      </View>
      <FundListBar
        filterCount={count}
        onFilter={() => {
          setWasReset(false);
          setSheet('filter');
        }}
        onSort={() => setSheet('sort')}
        order={SORT_MF_BY.find(({ key }) => key === sortKey)?.label}
      />
      <SortSheet
        onClose={closeSheet}
        onReset={() => sortBy('')}
        onSelect={sortBy}
        open={sheet === 'sort'}
        options={SORT_MF_BY}
        selected={sortKey}
        title="Sort funds by"
      />
      <FundHouseSheet
        canApply={count > 0 || wasReset || String(filter.fundHouses) !== String(queriedHouses)}
        canReset={count > 0}
        chosen={filter.fundHouses}
        onApply={() => {
          query();
          closeSheet();
        }}
        onChange={(fundHouses) => setFilter({ ...filter, fundHouses })}
        onClose={closeSheet}
        onReset={() => {
          setWasReset(true);
          setFilter(NO_FILTER);
        }}
        open={sheet === 'filter'}
        title={`Filter ${fundType.title} fund`}
      />
    </Page>
  );
}
