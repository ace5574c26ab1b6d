import { useCallback, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useFolioMode } from '@/app/destinations/useFolioMode';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useStableCallback } from '@/app/useStableCallback';
import { Color } from '@/names/colors';
import { FundSearchModes } from '@/names/enums';
import { EVENT_CARD_CLICKED, EVENT_FOCUS_CHANGED } from '@/names/events';
import { recordEvent, recordPress } from '@/services/analytics';
import type { FundFilters } from '@/services/fundFilter';
import { Button } from '@/ui/kit';
import { useIsSlow } from '@/ui/kit/useIsSlow';
import { usePropState } from '@/ui/kit/usePropState';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Page } from '@/ui/widgets/Page';
import { SearchBar02 } from '@/ui/widgets/SearchBar02';
import { AdvancedSearch } from './AdvancedSearch';
import { FoundFunds, Searching } from './FoundFunds';
import type { FoundFund } from './FundRows';
import { trackedFilters } from './filters';
import { SelectedSearchFilters } from './SelectedSearchFilters';
import { StartLists } from './StartLists';
import { useFundOpener } from './useFundOpener';
import { NO_FILTER, useFundSearch } from './useFundSearch';
import { usePicking } from './usePicking';
import { useSearchTracking } from './useSearchTracking';

const SHORT_MS = 1000;

const styles = StyleSheet.create({
  bar: { height: 72, justifyContent: 'center', paddingHorizontal: DIMENS.margin, elevation: 4 },
  body: { flex: 1 },
  foot: { padding: DIMENS.margin },
  button: { margin: 0 },
});

/** Blocks taps while a fund is being added. It hides the list only if that takes long, since it would flicker otherwise. */
function Busy() {
  const theme = useTheme();
  const isLong = useIsSlow(true, SHORT_MS);
  return (
    <View style={[StyleSheet.absoluteFill, isLong && { backgroundColor: theme[Color.BG] }]}>
      {isLong ? <Searching /> : null}
    </View>
  );
}

export default function SearchFunds() {
  const params = useParams<'SEARCH_ROUTE'>();
  const { preloadSearchText = '', autoFocus, mode = FundSearchModes.NORMAL } = params;
  const theme = useTheme();
  const navigation = useNavigation();
  const found = useFundSearch(preloadSearchText);
  const { text, filters, isFiltered, isWaiting, search } = found;
  const [typed, setTyped] = usePropState(text);
  const [isFiltering, setFiltering] = useState(false);
  const [ticked, setTicked] = useState<ReadonlyMap<number, FoundFund>>(new Map());
  const trackText = useSearchTracking();
  const open = useFundOpener();
  const { watch, compare, isAdding } = usePicking(params, mode);
  const isVirtualInvestment = useFolioMode() === 'virtual' ? 1 : 0;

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
    if (mode === FundSearchModes.WATCHLIST_ADD) return void watch(...new Set([...ticked.keys(), fund.productId]));
    if (mode !== FundSearchModes.NORMAL) return compare(fund);
    void open(fund);
    const { productId, fundName, isinCode } = fund;
    const extraInfo = { label: fundName, productId, fundName, isinCode, ...trackedFilters(filters) };
    recordPress({ eventName: EVENT_CARD_CLICKED, extraInfo: { ...extraInfo, isVirtualInvestment } });
  };
  const onPress = useStableCallback(press);
  const onTick = useCallback((fund: FoundFund, isTicked: boolean) => {
    setTicked((before) => {
      const next = new Map(before);
      if (isTicked) next.set(fund.productId, fund);
      else next.delete(fund.productId);
      return next;
    });
  }, []);
  const content = () => {
    if (!typed && !isFiltered) {
      const hasStart = mode === FundSearchModes.NORMAL || mode === FundSearchModes.WATCHLIST_ADD;
      return hasStart ? <StartLists isVirtualInvestment={isVirtualInvestment} /> : null;
    }
    return (
      <FoundFunds
        isTyping={typed !== text}
        mode={mode}
        onPress={onPress}
        onTick={onTick}
        search={found}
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
            // The field also reports its initial text.
            if (next === text) return;
            if (next || isFiltered) trackText(next, filters);
            search(next, filters);
          }}
          onTyping={setTyped}
          query={text}
          shouldShowFilterIcon={!isFiltering}
          showBackButton={!isFiltering}
        />
      </View>
      {isFiltering ? (
        <AdvancedSearch initialFilter={filters} onReset={() => search(text, NO_FILTER)} onSearch={filterBy} />
      ) : (
        <View style={styles.body}>
          {isFiltered && !isWaiting ? (
            <SelectedSearchFilters
              filters={filters}
              onFilterRemoved={filterBy}
              onMoreFilters={() => setFiltering(true)}
            />
          ) : null}
          {content()}
          {/* Drawn over the list, so that the list keeps its scroll position. */}
          {isAdding ? <Busy /> : null}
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
