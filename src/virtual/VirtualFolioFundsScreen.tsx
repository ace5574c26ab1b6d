import { FlashList } from '@shopify/flash-list';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { InvestmentProductsFieldsFragment } from '@/api/documents/products.generated';
import { useGetFundsForVirtualFolioQuery } from '@/api/documents/virtual.generated';
import { useNavigation } from '@/app/navigation/useNavigation';
import { FundListBar } from '@/funds/FundListBar';
import type { AdvancedSearchFiltersParams } from '@/funds/search/AdvancedSearchFiltersScreen';
import { appVersionCode } from '@/funds/search/useSearchResults';
import { SearchEntry } from '@/mutualFunds/SearchEntry';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { ALGOLIA_FUND_INDEX, ALGOLIA_INDEX_5YEARS_RETURNS_DESC, SORT_MF_BY } from '@/services/searchIndexes';
import { Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { FundItem } from '@/ui/widgets/FundItem';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { QuoteCard } from '@/ui/widgets/QuoteCard';
import { SortSheet } from '@/ui/widgets/SortSheet';
import { returnText } from './FundsForYou';

type Filtered = Parameters<NonNullable<AdvancedSearchFiltersParams['onSearch']>>;

interface Filter {
  filters?: Filtered[0];
  facetFilters: Filtered[1];
  numericFilters: Filtered[2];
  count: number;
}

const NO_FILTER: Filter = { facetFilters: [], numericFilters: [], count: 0 };
/** All but the first option, which is the default order. */
const SORT_OPTIONS = SORT_MF_BY.slice(1);

const styles = StyleSheet.create({
  content: { flex: 1 },
  // `FundItem` has a margin of 2 on both sides.
  fund: { marginHorizontal: DIMENS.margin - 2 },
  title: { marginHorizontal: DIMENS.margin },
  none: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: DIMENS.largePadding },
});

/** Shows the returns of five years if the list is sorted by them, otherwise those of three years. */
function FundRow({ fund, sortBy }: { fund: InvestmentProductsFieldsFragment; sortBy: string }) {
  const returns = fund.fundMetaData?.returns;
  const shown =
    sortBy === ALGOLIA_INDEX_5YEARS_RETURNS_DESC
      ? { returnLabel: '5 Year Return', returnValue: returnText(returns?.return5yr) }
      : { returnLabel: '3 Year Return', returnValue: returnText(returns?.return3yr) };
  return (
    <View style={styles.fund}>
      <FundItem
        {...shown}
        fundName={fund.fundName}
        imgUrl={fund.imageUrl}
        isForVirtualOrder
        minLumsumAmount={fund.minAmount}
        minSipAmount={fund.minSipAmount}
        productId={fund.productId}
        rating={fund.morningStarRating}
        socialApprovalLabels={fund.socialApprovalLabels}
      />
    </View>
  );
}

/** The funds that can be bought with practice money. */
export default function VirtualFolioFundsScreen() {
  const { goBack, navigate } = useNavigation();
  const [sortKey, setSortKey] = useState('');
  const [{ filters, facetFilters, numericFilters, count }, setFilter] = useState(NO_FILTER);
  const [isSorting, setSorting] = useState(false);
  const sortBy = sortKey || ALGOLIA_FUND_INDEX;
  const query = useGetFundsForVirtualFolioQuery({
    fetchPolicy: 'network-only',
    variables: { request: { sortBy, facetFilters, numericFilters, appVersionCode: appVersionCode() } },
  });

  const openFilters = () =>
    navigate(RouteNames.ADVANCED_SEARCH_FILTERS_SCREEN, {
      filters,
      onSearch: (...[chosen, facets, numbers, chosenCount]) =>
        setFilter({ filters: chosen, facetFilters: facets, numericFilters: numbers, count: chosenCount }),
      OnResetFilters: () => setFilter(NO_FILTER),
    });
  const choose = (key: string) => {
    setSorting(false);
    setSortKey(key);
  };

  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Invest in Virtual Portfolio" />
      <View style={styles.content}>
        <QueryView failure="page" query={query}>
          {({ searchInvestmentProducts: found, getRandomQuotes: quote }) =>
            found?.products.length ? (
              <FlashList
                data={found.products}
                extraData={sortBy}
                keyExtractor={({ productId }) => String(productId)}
                ListFooterComponent={<QuoteCard author={quote?.author} text={quote?.text} type={quote?.type} />}
                ListHeaderComponent={
                  <>
                    <SearchEntry folioType="virtual" />
                    <TextView accessibilityRole="header" style={styles.title} type={TextType.Headline4}>
                      Top Performing Funds
                    </TextView>
                  </>
                }
                renderItem={({ item }) => <FundRow fund={item} sortBy={sortBy} />}
                showsVerticalScrollIndicator={false}
              />
            ) : (
              <View style={styles.none}>
                <TextView color={Color.Text3} type={TextType.Action}>
                  No funds found for given criteria
                </TextView>
              </View>
            )
          }
        </QueryView>
      </View>
      <FundListBar
        filterCount={count}
        isAccent
        isSilent
        onFilter={openFilters}
        onSort={() => setSorting(true)}
        order={SORT_OPTIONS.find(({ key }) => key === sortKey)?.label}
      />
      <SortSheet
        closeOnDragDown
        eventName=""
        isClosable
        onClose={() => setSorting(false)}
        onReset={() => choose('')}
        onSelect={choose}
        open={isSorting}
        options={SORT_OPTIONS}
        selected={sortKey}
        title="Sort by"
      />
    </Page>
  );
}
