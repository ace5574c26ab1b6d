import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { watchlistCompareFunds } from '@/api/localState';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useLatestResponse } from '@/app/reading/useLatestResponse';
import { AddButton } from '@/funds/AddButton';
import { useGetSocialLabelsQuery } from '@/funds/documents.generated';
import { describedLabels } from '@/funds/expertLabels';
import { type FundRecord, findFunds } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { FundCompareModes, FundSearchModes } from '@/names/enums';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { BottomBar, BottomSheet, Header, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { Selector02 } from '@/ui/widgets/Selector02';
import { ComparedColumns } from './ComparedColumns';
import { ComparisonCells, ExpertPicks } from './ComparisonCells';
import { type ComparedFund, isSameId, MAX_COMPARED, useComparedFunds, writeCart } from './compareList';
import { COMPARISON_ROWS, COMPARISON_TABS, type ComparisonRow, type Period } from './comparisonRows';

export interface FundComparatorParams {
  compareMode: FundCompareModes;
}

const styles = StyleSheet.create({
  alone: { padding: DIMENS.largePadding, textAlign: 'center' },
  tabs: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  rows: { flex: 1 },
  sheet: { padding: DIMENS.padding, paddingTop: 0, gap: DIMENS.mediumMargin },
});

/**
 * The compared funds, and a function that changes them. They are in the cart that all screens share, or, for a
 * comparison from the watchlist, in the state of this screen: the watchlist may open another comparison on top of it.
 */
function useList(mode: FundCompareModes): [readonly ComparedFund[], (funds: readonly ComparedFund[]) => void] {
  const cart = useComparedFunds();
  const [watched, setWatched] = useState<readonly ComparedFund[]>(() => watchlistCompareFunds.read()?.funds ?? []);
  return mode === FundCompareModes.CART_COMPARE ? [cart, writeCart] : [watched, setWatched];
}

/** Loads the data of the compared funds, and again when the list changes. */
function useRecords(list: readonly ComparedFund[]) {
  const codes = list.map(({ isinCode }) => isinCode);
  const { data, loading, failed, load } = useLatestResponse(findFunds);
  useEffect(() => {
    load(codes);
  }, [String(codes)]);
  // A removed fund disappears at once, not only after the reload.
  const funds = useMemo(() => data?.filter(({ isinCode }) => codes.includes(isinCode)), [data, String(codes)]);
  const isPickedMissing = (loading || failed) && funds && funds.length < codes.length;
  return { data: isPickedMissing ? undefined : funds, loading, failed, refetch: () => load(codes) };
}

function Definition({ row, onClose }: { row?: ComparisonRow; onClose: () => void }) {
  const [shown, setShown] = useState(row);
  // Keeps the text while the sheet is closing.
  if (row && row !== shown) setShown(row);
  return (
    <BottomSheet closeOnDragDown onClose={onClose} open={Boolean(row)}>
      <View style={styles.sheet}>
        <TextView color={Color.Text3} type={TextType.Headline3}>
          {shown?.definition?.title}
        </TextView>
        <TextView color={Color.Text3} type={TextType.Input}>
          {shown?.definition?.text}
        </TextView>
      </View>
    </BottomSheet>
  );
}

/** Up to three funds side by side. */
export default function FundComparator() {
  const navigation = useNavigation();
  const { compareMode } = useParams<'FUND_COMPARE_ROUTE'>();
  const [list, change] = useList(compareMode);
  const query = useRecords(list);
  // A fund that is missing in the search index has no column, but still counts.
  const isFull = list.length >= MAX_COMPARED;
  const described = useGetSocialLabelsQuery({ fetchPolicy: 'cache-and-network' }).data?.socialLabels;
  const [tab, setTab] = useState(0);
  /** The periods that the user has chosen, by the keys of the rows. */
  const [periods, setPeriods] = useState<Readonly<Record<string, Period | undefined>>>({});
  const [explained, setExplained] = useState<ComparisonRow>();

  const search = (mode: FundSearchModes, fundIdToModify?: number) => {
    const compared = { existingCompareFunds: list, compareMode, onCompared: change };
    navigation.push(RouteNames.SEARCH_ROUTE, { mode, fundIdToModify, ...compared });
  };
  const remove = ({ productId }: FundRecord) => change(list.filter(({ fundId }) => !isSameId(fundId, productId)));

  const rows = (funds: readonly FundRecord[]) => (
    <>
      <ComparedColumns
        funds={funds}
        isFull={isFull}
        onChange={({ productId }) => search(FundSearchModes.COMPARE_CART_MODIFY, productId)}
        onRemove={remove}
      />
      <ScrollView showsVerticalScrollIndicator={false} style={styles.rows}>
        {funds.length > 1 ? (
          <>
            {tab === 0 ? (
              <ExpertPicks labels={funds.map((fund) => describedLabels(fund.socialApprovalLabels, described))} />
            ) : null}
            {COMPARISON_ROWS.filter((row) => row.tab === COMPARISON_TABS[tab]).map((row) => (
              <ComparisonCells
                funds={funds}
                key={row.key}
                onExplain={setExplained}
                onPeriod={(period) => setPeriods({ ...periods, [row.key]: period })}
                period={periods[row.key] ?? row.period}
                row={row}
              />
            ))}
          </>
        ) : (
          <TextView color={Color.Text3} style={styles.alone} type={TextType.Body}>
            Add funds to see them side by side.
          </TextView>
        )}
      </ScrollView>
    </>
  );

  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        rightViews={
          isFull ? null : (
            <AddButton
              label="Add funds"
              onPress={() => search(FundSearchModes.COMPARE_CART_ADD)}
              trackingData={{
                eventName: EVENT_BUTTON_CLICKED,
                extraInfo: { label: 'Add Fund', component: 'Comparison Page' },
              }}
            />
          )
        }
        showBackbutton
        title="Compare funds"
      />
      <View style={styles.rows}>
        <QueryView query={query}>{rows}</QueryView>
      </View>
      <BottomBar height={64}>
        <ScrollView contentContainerStyle={styles.tabs} horizontal showsHorizontalScrollIndicator={false}>
          <Selector02 items={COMPARISON_TABS} minWidthOfItem={0} onSelect={setTab} selecteIndex={tab} />
        </ScrollView>
      </BottomBar>
      <Definition onClose={() => setExplained(undefined)} row={explained} />
    </Page>
  );
}
