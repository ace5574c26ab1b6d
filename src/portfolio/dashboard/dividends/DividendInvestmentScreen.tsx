import { useEffect, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useGetFundDividendTranscationQuery } from '@/api/documents/transactions.generated';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_DROP_DOWN } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { rupees } from '@/services/rupeeFormat';
import { BottomSheet, Divider, Header, Icon, Loader, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { ItemRow } from '@/ui/widgets/ItemRow';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { RadioRow, RadioRows } from '@/ui/widgets/RadioRow';
import { InkCard } from '../../InkCard';
import {
  DividendFilterType,
  type FundDividendTransaction,
  filterUiList,
  getLabelByFilter,
  getTotal,
} from './DividendInvestmentsScreenUtils';
import { ReinvestedTag } from './ReinvestedTag';
import { usePinned } from './usePinned';

export interface DividendInvestmentsParams {
  /** Opens the dividends of this fund directly, if there are any. */
  productId?: number | string;
}

const FILTER_BY = 'Filter by';

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', height: 116, paddingHorizontal: DIMENS.largePadding },
  head: { paddingHorizontal: DIMENS.margin, paddingTop: DIMENS.mediumMargin, paddingBottom: DIMENS.mediumPadding },
  icon: { width: 52, height: 52, borderRadius: DIMENS.radius8, alignItems: 'center', justifyContent: 'center' },
  texts: { marginLeft: DIMENS.margin },
  selector: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: DIMENS.padding },
  labels: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: DIMENS.largePadding,
    paddingVertical: DIMENS.mediumPadding,
  },
  fund: { paddingHorizontal: DIMENS.largePadding },
  line: { marginHorizontal: DIMENS.largeMargin },
  amount: { alignItems: 'flex-end', gap: 2 },
  none: { margin: DIMENS.margin, textAlign: 'center' },
  sheet: { padding: DIMENS.padding, gap: DIMENS.mediumMargin },
});

function Summary({ totalDividend }: { totalDividend: number | null }) {
  return (
    <InkCard style={styles.summary}>
      <View style={[styles.icon, { backgroundColor: 'rgba(255, 255, 255, 0.1)' }]}>
        <Icon color={Color.WarningText1} name="dividend" />
      </View>
      <View style={styles.texts}>
        <TextView color={Color.Text2} type={TextType.Body2}>
          Overall Dividend
        </TextView>
        <Amount type={TextType.H1} value={totalDividend} />
      </View>
    </InkCard>
  );
}

function DividendTypeSelector({
  filter,
  amount,
  onPress,
}: {
  filter: DividendFilterType;
  amount: number | null;
  onPress: () => void;
}) {
  const label = getLabelByFilter(filter);
  return (
    <Touchable
      onPress={onPress}
      style={styles.selector}
      trackingData={{ eventName: EVENT_DROP_DOWN, extraInfo: { label, amount } }}
    >
      <TextView type={TextType.Headline4}>{label}</TextView>
      <TextView color={Color.Text3} type={TextType.Subtitle3}>
        {`  (${rupees(amount)})`}
      </TextView>
      <Icon name="chevron-down" type="highlight" />
    </Touchable>
  );
}

function DividendInvestmentCard({ fund }: { fund: FundDividendTransaction }) {
  const { navigate } = useNavigation();
  return (
    <>
      <ItemRow
        end={
          <View style={styles.amount}>
            <Amount value={fund.dividendAmount} />
            <ReinvestedTag planType={fund.planType} />
          </View>
        }
        hasChevron
        logo={fund.fundLogo}
        name={fund.fundName}
        onPress={() => navigate(RouteNames.USER_DIVIDEND_DETAILS_SCREEN, { fundDividendTransaction: fund })}
        style={styles.fund}
      />
      <Divider style={styles.line} />
    </>
  );
}

interface FilterSheetProps {
  isOpen: boolean;
  onClose: () => void;
  selectedFilter: DividendFilterType;
  onTypeSelected: (filter: DividendFilterType) => void;
}

const DividendTypeFilterSheet = ({ isOpen, onClose, selectedFilter, onTypeSelected }: FilterSheetProps) => (
  <BottomSheet
    borderRadius={12}
    onClose={onClose}
    open={isOpen}
    updatesWhileClosing
    trackingData={{ extraInfo: { label: FILTER_BY } }}
  >
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={onClose} text={FILTER_BY} textType={TextType.Headline4} />
      <RadioRows>
        {Object.values(DividendFilterType).map((filter) => (
          <RadioRow
            isChosen={filter === selectedFilter}
            key={filter}
            label={getLabelByFilter(filter)}
            onPress={() => onTypeSelected(filter)}
            trackingData={{ extraInfo: { header: FILTER_BY } }}
          />
        ))}
      </RadioRows>
    </View>
  </BottomSheet>
);

function Dividends({ funds }: { funds: readonly FundDividendTransaction[] }) {
  const theme = useTheme();
  const pinned = usePinned();
  const [filter, setFilter] = useState<DividendFilterType>('all');
  const [isOpen, setOpen] = useState(false);
  const shown = filterUiList(funds, filter);
  const rows: (FundDividendTransaction | 'head' | 'none')[] = [
    'head',
    ...(shown.length > 0 ? shown : ['none' as const]),
  ];
  return (
    <>
      <FlatList
        ListHeaderComponent={
          <View onLayout={pinned.onHeadLayout} style={styles.head}>
            <Summary totalDividend={getTotal(funds)} />
          </View>
        }
        data={rows}
        initialNumToRender={25}
        keyExtractor={(row) => (typeof row === 'string' ? row : String(row.productId))}
        onScroll={pinned.onScroll}
        renderItem={({ item }) => {
          if (typeof item === 'object') return <DividendInvestmentCard fund={item} />;
          if (item === 'none') {
            return (
              <TextView style={styles.none} type={TextType.Headline4}>
                No dividends received so far.
              </TextView>
            );
          }
          return (
            <View style={[{ backgroundColor: theme[Color.BG] }, pinned.shadow]}>
              <DividendTypeSelector amount={getTotal(shown)} filter={filter} onPress={() => setOpen(true)} />
              <View style={[styles.labels, { backgroundColor: theme[Color.BG42] }]}>
                <TextView type={TextType.Action}>Fund Name</TextView>
                <TextView type={TextType.Action}>Dividend</TextView>
              </View>
            </View>
          );
        }}
        scrollEventThrottle={32}
        showsVerticalScrollIndicator={false}
        stickyHeaderIndices={[1]}
      />
      <DividendTypeFilterSheet
        isOpen={isOpen}
        onClose={() => setOpen(false)}
        onTypeSelected={(next) => {
          setFilter(next);
          setOpen(false);
        }}
        selectedFilter={filter}
      />
    </>
  );
}

/** The dividends of the user's funds, whether paid out or reinvested. */
export default function DividendInvestmentScreen() {
  const { goBack, replace, whenFocused } = useNavigation();
  const { productId } = useParams<'DIVIDEND_INVESTMENTS_SCREEN'>();
  const query = useGetFundDividendTranscationQuery({ fetchPolicy: 'cache-and-network' });
  const { data, loading } = query;
  // Waits for the server instead of using the cache, so that the newest dividend is included.
  const isWaiting = !!productId && loading;
  const requestedFund = productId
    ? data?.fundDividendTransactions?.find((fund) => fund.productId === Number(productId))
    : undefined;
  const isRedirecting = !!requestedFund && !loading;
  useEffect(() => {
    if (!isRedirecting) return;
    whenFocused(() => replace(RouteNames.USER_DIVIDEND_DETAILS_SCREEN, { fundDividendTransaction: requestedFund }));
  }, [isRedirecting]);
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="Dividend Details" />
      {isWaiting || isRedirecting ? (
        <Loader />
      ) : (
        <QueryView failure="page" pick={(answer) => answer.fundDividendTransactions} query={query}>
          {(funds) => <Dividends funds={funds} />}
        </QueryView>
      )}
    </Page>
  );
}
