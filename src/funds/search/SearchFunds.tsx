import { useCallback, useEffect, useState } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { recentFunds } from '@/api/localState';
import { currentFolioMode } from '@/app/folioMode';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { navigateToFundPage } from '@/app/openers';
import { useSameFunction } from '@/app/useSameFunction';
import { NoFunds } from '@/funds/NoFunds';
import { Color } from '@/names/colors';
import { FundSearchModes } from '@/names/enums';
import { EVENT_CARD_CLICKED, EVENT_FOCUS_CHANGED, EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent, recordPress } from '@/services/analytics';
import { type FundFilters, isFilterEmpty } from '@/services/fundFilter';
import { Button, Spinner, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { Page } from '@/ui/widgets/Page';
import { Waiting } from '@/ui/widgets/QueryView';
import { SearchBar02 } from '@/ui/widgets/SearchBar02';
import { AdvancedSearch } from './AdvancedSearch';
import { FundList } from './FundList';
import type { FoundFund } from './FundRows';
import { trackedFilters } from './filters';
import { SelectedSearchFilters } from './SelectedSearchFilters';
import { RecentSearch, TrendingFunds } from './StartLists';
import { useFundOpener } from './useFundOpener';
import { usePicking } from './usePicking';
import { useSearchResults } from './useSearchResults';
import { useSearchTracking } from './useSearchTracking';

const NO_FILTER: FundFilters = { fundHouses: [], socialApprovalLabels: [] };

const styles = StyleSheet.create({
  bar: { height: 72, justifyContent: 'center', paddingHorizontal: DIMENS.margin, elevation: 4 },
  body: { flex: 1 },
  centred: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: DIMENS.margin },
  foot: { padding: DIMENS.margin },
  button: { margin: 0 },
});

function Searching() {
  return (
    <View accessibilityLiveRegion="polite" style={styles.centred}>
      <Spinner isSilent size="large" />
      <TextView type={TextType.Body}>Loading...</TextView>
    </View>
  );
}

export default function SearchFunds() {
  const params = useParams<'SEARCH_ROUTE'>();
  const { preloadSearchText = '', autoFocus, mode = FundSearchModes.NORMAL } = params;
  const [folioType] = useState(() => params.folioType ?? currentFolioMode());
  const theme = useTheme();
  const navigation = useNavigation();
  const [text, setText] = useState(preloadSearchText);
  const [filters, setFilters] = useState(NO_FILTER);
  const [isFiltering, setFiltering] = useState(false);
  const [ticked, setTicked] = useState<ReadonlyMap<number, FoundFund>>(new Map());
  const results = useSearchResults();
  const trackText = useSearchTracking();
  const { open, isOpening } = useFundOpener(folioType);
  const { watch, compare, isAdding } = usePicking(params, mode);
  const isFiltered = !isFilterEmpty(filters);
  const isVirtualInvestment = folioType === 'virtual' ? 1 : 0;

  const search = (nextText: string, nextFilters: FundFilters) => {
    setText(nextText);
    setFilters(nextFilters);
    if (nextText || !isFilterEmpty(nextFilters)) results.start({ text: nextText, filters: nextFilters });
    else results.clear();
  };
  useEffect(() => {
    if (preloadSearchText) search(preloadSearchText, NO_FILTER);
  }, []);

  const back = () => {
    if (Keyboard.isVisible()) Keyboard.dismiss();
    else if (isFiltering) setFiltering(false);
    else navigation.goBack();
    return true;
  };
  useBackButton(back);

  const filterBy = (next: FundFilters) => {
    setFiltering(false);
    search(text, next);
  };
  const press = (fund: FoundFund) => {
    if (mode === FundSearchModes.WATCHLIST_ADD) return void watch(fund.productId);
    if (mode !== FundSearchModes.NORMAL) return compare(fund);
    open(fund);
    const { productId, fundName, isinCode } = fund;
    const extraInfo = { label: fundName, productId, fundName, isinCode, ...trackedFilters(filters) };
    recordPress({ eventName: EVENT_CARD_CLICKED, extraInfo: { ...extraInfo, isVirtualInvestment } });
  };
  const onPress = useSameFunction(press);
  const onTick = useCallback((fund: FoundFund, isTicked: boolean) => {
    setTicked((before) => {
      const next = new Map(before);
      if (isTicked) next.set(fund.productId, fund);
      else next.delete(fund.productId);
      return next;
    });
  }, []);
  const openListed =
    (category: string) => (productId: number, fundName: string, isinCode?: string, planType?: string) => {
      const extraInfo = { label: 'Fund Card', category, productId, fundName, isVirtualInvestment };
      recordPress({ eventName: EVENT_TEXT_CLICKED, extraInfo });
      navigateToFundPage(navigation, productId, fundName, 'NORMAL_FUND', folioType, isinCode, planType);
    };

  const content = () => {
    if (!text && !isFiltered) {
      if (mode !== FundSearchModes.NORMAL && mode !== FundSearchModes.WATCHLIST_ADD) return null;
      return (
        <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false}>
          <RecentSearch
            onClear={() => {
              recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Clear' } });
              recentFunds.write({ funds: [] });
            }}
            onPress={openListed('Recent Searches')}
          />
          <TrendingFunds onPress={openListed('Trending')} />
        </ScrollView>
      );
    }
    if (results.failed) return <ErrorLoading onReload={() => search(text, filters)} />;
    if (results.loading || !results.items) {
      return (
        <Waiting>
          <Searching />
        </Waiting>
      );
    }
    if (results.items.length === 0) {
      return (
        <View style={styles.centred}>
          <NoFunds isFiltered={isFiltered} />
        </View>
      );
    }
    return (
      <FundList
        failedMore={results.failedMore}
        funds={results.items}
        loadingMore={results.loadingMore}
        mode={mode}
        onEndReached={results.more}
        onPress={onPress}
        onTick={onTick}
        ticked={ticked}
      />
    );
  };

  return (
    <Page>
      <View style={[styles.bar, { backgroundColor: theme[Color.BG] }]}>
        <SearchBar02
          autoFocus={autoFocus}
          hint="Search for funds, AMCs etc."
          onBackPressed={back}
          onFilterIconPressed={() => setFiltering(true)}
          onFocus={() => {
            setFiltering(false);
            recordEvent({ eventName: EVENT_FOCUS_CHANGED, extraInfo: { label: 'Search Screen' } });
          }}
          onQueryChange={(next) => {
            // The field also reports the text that it was opened with.
            if (next === text) return;
            if (next || isFiltered) trackText(next, filters);
            search(next, filters);
          }}
          query={text}
          shouldShowFilterIcon={!isFiltering}
          showBackButton={!isFiltering}
        />
      </View>
      {isFiltering ? (
        <AdvancedSearch initialFilter={filters} onReset={() => search(text, NO_FILTER)} onSearch={filterBy} />
      ) : (
        <View style={styles.body}>
          {isFiltered && !results.loading ? (
            <SelectedSearchFilters
              filters={filters}
              onFilterRemoved={filterBy}
              onMoreFilters={() => setFiltering(true)}
            />
          ) : null}
          {content()}
          {/* The list stays below, so that whoever comes back finds it where it was. */}
          {isOpening || isAdding ? (
            <View style={[StyleSheet.absoluteFill, { backgroundColor: theme[Color.BG] }]}>
              <Searching />
            </View>
          ) : null}
        </View>
      )}
      {ticked.size > 0 && !isFiltering ? (
        <View style={styles.foot}>
          <Button
            disabled={isAdding}
            label={`Add ${ticked.size} funds to Watchlist`}
            onPress={() => watch(...ticked.keys())}
            style={styles.button}
            trackingData={{
              extraInfo: {
                label: 'Add funds to Watchlist',
                fundCount: String(ticked.size),
                isinList: [...ticked.values()].map(({ isinCode }) => isinCode),
              },
            }}
          />
        </View>
      ) : null}
    </Page>
  );
}
