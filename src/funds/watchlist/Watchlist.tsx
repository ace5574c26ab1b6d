import { FlashList } from '@shopify/flash-list';
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { AddButton } from '@/funds/AddButton';
import { MAX_COMPARED } from '@/funds/compare/compareList';
import { useGetSocialLabelsQuery } from '@/funds/documents.generated';
import { describedLabels } from '@/funds/expertLabels';
import { useBeginsAtTop } from '@/funds/useBeginsAtTop';
import { Color } from '@/names/colors';
import { FundSearchModes } from '@/names/enums';
import { EVENT_BUTTON_CLICKED, EVENT_MENU_ITEM_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { FundItem } from '@/ui/widgets/FundItem';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { SortSheet } from '@/ui/widgets/SortSheet';
import { closeSwipedRow } from '@/ui/widgets/SwipeRow';
import { CompareBar } from './CompareBar';
import { SortButton } from './SortButton';
import { sortWatched, WATCHLIST_SORTS, type WatchlistSort } from './sorts';
import { useFundSelection } from './useFundSelection';
import { useRemoveFund } from './useRemoveFund';
import { useWatchedFunds } from './useWatchedFunds';
import { WatchedFund } from './WatchedFund';

const styles = StyleSheet.create({
  waiting: { paddingHorizontal: DIMENS.margin - 2 },
  note: { paddingHorizontal: DIMENS.margin },
  // Lets the user scroll the last card above the "Sort" button.
  list: { paddingBottom: 72 },
  page: { flex: 1 },
});

/** The user's watchlist. */
export default function Watchlist() {
  const navigation = useNavigation();
  const watched = useWatchedFunds();
  const { isSuggested, count } = watched;
  const labels = useGetSocialLabelsQuery({ fetchPolicy: 'cache-and-network' }).data?.socialLabels;
  const [sortKey, setSortKey] = useState<WatchlistSort>('return3Yr');
  const [isSorting, setSorting] = useState(false);
  const funds = useMemo(
    // Suggestions stay in the order in which the search has found them.
    () => (isSuggested ? (watched.data ?? []) : sortWatched(watched.data ?? [], sortKey)),
    [watched.data, isSuggested, sortKey],
  );
  const beginsAtTop = useBeginsAtTop<(typeof funds)[number]>(`${sortKey} ${funds[0]?.productId}`);
  const { ticked, chosen, start, cancel, tick } = useFundSelection(funds);
  const removeFund = useRemoveFund(funds, isSuggested);

  const back = () => {
    if (ticked && funds.length) cancel();
    else navigation.goBack();
    return true;
  };
  useBackButton(back);

  const addFunds = () => {
    navigation.push(RouteNames.SEARCH_ROUTE, {
      mode: FundSearchModes.WATCHLIST_ADD,
      fundsToAdd: isSuggested ? funds : undefined,
    });
  };
  const fullMessage = chosen.length >= MAX_COMPARED ? 'Cannot compare more than 3 funds' : undefined;
  const note = isSuggested
    ? 'These are the most watched funds!'
    : count === 1
      ? 'Add more funds to enable Comparison feature.'
      : undefined;

  const list = () => (
    <>
      <View style={styles.page}>
        <FlashList
          {...beginsAtTop}
          contentContainerStyle={styles.list}
          data={funds}
          extraData={[ticked, sortKey, labels]}
          keyExtractor={({ isinCode }) => isinCode}
          ListHeaderComponent={
            note ? (
              <TextView color={Color.Text3} style={styles.note} type={TextType.Body}>
                {note}
              </TextView>
            ) : null
          }
          onScrollBeginDrag={closeSwipedRow}
          renderItem={({ item, index }) => (
            <WatchedFund
              fullMessage={fullMessage}
              fund={item}
              hint={isSuggested && index === 0}
              isTicked={ticked?.has(item.productId)}
              key={item.isinCode}
              labels={describedLabels(item.socialApprovalLabels, labels)}
              onRemove={removeFund}
              onTick={tick}
              sortKey={sortKey}
            />
          )}
          showsVerticalScrollIndicator={false}
        />
        {(count ?? funds.length) >= 3 ? <SortButton onPress={() => setSorting(true)} /> : null}
      </View>
      <CompareBar chosen={ticked && chosen} funds={funds} onChoose={start} />
    </>
  );

  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={back}
        rightViews={
          <AddButton
            label="Add fund"
            onPress={addFunds}
            trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Add Fund' } }}
          />
        }
        showBackbutton
        title={funds.length ? `Watchlist (${funds.length})` : 'Watchlist'}
      />
      <QueryView
        query={watched}
        waiting={
          <View style={styles.waiting}>
            {[0, 1, 2].map((index) => (
              <FundItem key={index} productId="" shouldShowShimmerLoader />
            ))}
          </View>
        }
      >
        {() =>
          count === 0 ? (
            <EmptyState
              action={{
                label: 'Add funds',
                onPress: addFunds,
                trackingData: { eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Add Fund' } },
              }}
              drawing="empty-watchlist"
              text="the smartest thing to do with your money is to invest"
              title="Your watchlist is empty at the moment"
            />
          ) : (
            list()
          )
        }
      </QueryView>
      <SortSheet
        closeInfo={{ label: 'close' }}
        closeOnDragDown
        eventName=""
        isClosable
        onClose={() => setSorting(false)}
        onSelect={(key) => {
          recordEvent({ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { label: key, header: 'Sort By' } });
          setSortKey(key as WatchlistSort);
          setSorting(false);
        }}
        open={isSorting}
        options={WATCHLIST_SORTS}
        selected={sortKey}
        title="Sort by"
        trackingData={{ extraInfo: { label: 'Sort By', stage: sortKey } }}
      />
    </Page>
  );
}
