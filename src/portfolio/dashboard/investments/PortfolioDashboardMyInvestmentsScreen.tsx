import { useCallback, useEffect, useMemo, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { useGetInvestmentTransactionsV2Query } from '@/api/documents/transactions.generated';
import { useGetAllVirtualInvestmentsQuery } from '@/api/documents/virtual.generated';
import type { FolioType } from '@/app/navigation/types';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { RENDER_OPTION_KEY } from '@/names/storageKeys';
import { TextType } from '@/names/textTypes';
import { distinctFolio } from '@/services/folios';
import { storedValue } from '@/services/storedValue';
import { Header, Icon, TextView, Touchable } from '@/ui/kit';
import { useFootBar } from '@/ui/kit/footBars';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { SortSheet } from '@/ui/widgets/SortSheet';
import { DashboardTabEmptyStateComponent } from '../DashboardTabEmptyStateComponent';
import { InvestmentCard } from './InvestmentCard';
import {
  getDataForRealInvestments,
  getDataForVirtualInvestments,
  getKeyIconPair,
  getNext,
  type InvestmentCardInfo,
  onOptionSelected,
  type RenderOption,
  RenderOptions,
  readRenderOption,
  SORT_OPTIONS,
  SORT_OPTIONS_VALUES,
} from './PortfolioDashboardMyInvestmentsScreenUtils';

export interface PortfolioDashboardMyInvestmentsParams {
  /** The returns to show first. */
  renderOption?: string | null;
  sortBy?: string | null;
  folioType?: FolioType;
  isVirtualInvestment?: number;
}

const BAR_HEIGHT = 48;

const styles = StyleSheet.create({
  list: { paddingTop: DIMENS.marginMedium, paddingBottom: BAR_HEIGHT + 2 * DIMENS.margin },
  empty: { paddingTop: DIMENS.margin },
  waiting: { marginHorizontal: DIMENS.margin, marginTop: DIMENS.marginMedium },
  bar: {
    position: 'absolute',
    bottom: DIMENS.margin,
    left: DIMENS.margin,
    right: DIMENS.margin,
    height: BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: BAR_HEIGHT / 2,
    borderWidth: DIMENS.borderWidth,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.15)',
  },
  half: {
    flex: 1,
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
  },
  wide: { flex: 1.6 },
  line: { width: 1, height: 24 },
});

const sortOptions = Object.entries(SORT_OPTIONS_VALUES).map(([key, texts]) => ({ key, ...texts }));
const stored = storedValue(RENDER_OPTION_KEY);

/** What the user or a link has selected is stored for later visits. The default is not stored. */
function useRenderOption(requestedOption: string | null | undefined): [RenderOption, (option: RenderOption) => void] {
  const fromLink = readRenderOption(requestedOption);
  const [option, setOption] = useState<RenderOption>(fromLink ?? RenderOptions.ABSOLUTE_RETURNS);
  const choose = (next: RenderOption) => {
    setOption(next);
    stored.write(next).catch(console.warn);
  };
  useEffect(() => {
    if (fromLink) return choose(fromLink);
    let isOpen = true;
    stored
      .read()
      .then((text) => {
        const storedOption = readRenderOption(text);
        // The user may have selected something while the storage was being read.
        if (isOpen && storedOption) setOption((now) => (now === RenderOptions.ABSOLUTE_RETURNS ? storedOption : now));
      })
      .catch(console.warn);
    return () => {
      isOpen = false;
    };
  }, [fromLink]);
  return [option, choose];
}

/** The holdings of the real or of the practice portfolio. */
function useInvestments(isVirtual: boolean) {
  const real = useGetInvestmentTransactionsV2Query({ fetchPolicy: 'cache-and-network', skip: isVirtual });
  const practice = useGetAllVirtualInvestmentsQuery({ fetchPolicy: 'cache-and-network', skip: !isVirtual });
  const { loading, error, refetch } = isVirtual ? practice : real;
  const data = useMemo(() => {
    if (isVirtual) return practice.data && getDataForVirtualInvestments(practice.data);
    return real.data && getDataForRealInvestments(real.data);
  }, [isVirtual, practice.data, real.data]);
  return { data, loading, error, refetch };
}

interface BottomBarProps {
  renderOption: RenderOption;
  onRenderOption: (option: RenderOption) => void;
  isSorted: boolean;
  onSort: () => void;
}

function ViewBar({ renderOption, onRenderOption, isSorted, onSort }: BottomBarProps) {
  const theme = useTheme();
  const bar = useFootBar();
  const { key, icon } = getKeyIconPair(renderOption);
  const next = getNext(renderOption);
  const extraInfo = { label: key, header: 'Value Presentation', viewLabel: getKeyIconPair(next).key };
  const sortColor = isSorted ? Color.CtaText2 : Color.Text3;
  return (
    <View ref={bar} style={[styles.bar, { backgroundColor: theme[Color.BG4], borderColor: theme[Color.Border1] }]}>
      <Touchable
        onPress={onSort}
        style={styles.half}
        trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Sort' } }}
      >
        <Icon color={sortColor} name="sort" size={20} />
        <TextView color={sortColor} type={TextType.Action}>
          Sort
        </TextView>
      </Touchable>
      <View style={[styles.line, { backgroundColor: theme[Color.Border1] }]} />
      <Touchable
        onPress={() => onRenderOption(next)}
        style={[styles.half, styles.wide]}
        trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo }}
      >
        <Icon name={icon} size={20} type="active" />
        <TextView color={Color.CtaText2} type={TextType.Action}>
          {key}
        </TextView>
      </Touchable>
    </View>
  );
}

/** Lists all holdings of the real or of the practice portfolio. */
export default function PortfolioDashboardMyInvestmentsScreen() {
  const { goBack, navigate } = useNavigation();
  const params = useParams<'PORTFOLIO_DASHBOARD_MY_INVESTMENTS'>();
  const isVirtual = params.folioType === 'virtual';
  const query = useInvestments(isVirtual);
  const [renderOption, setRenderOption] = useRenderOption(params.renderOption);
  const [sortOption, setSortOption] = useState<string>(params.sortBy || SORT_OPTIONS.ALPHABETICAL_ORDER);
  const [isSorting, setSorting] = useState(false);
  const cards = useMemo(() => query.data && onOptionSelected(sortOption, query.data), [query.data, sortOption]);

  const open = useCallback(
    (productId: string, folioNumber: string) => {
      const route = isVirtual
        ? RouteNames.VIRTUAL_PORTFOLIO_INVESTMENT_DETAILS_ROUTE
        : RouteNames.DASHBOARD_INVESTMENT_DETAILS_V3;
      navigate(route, { folioNumber, productId, isVirtualInvestment: isVirtual ? 1 : 0 });
    },
    [isVirtual, navigate],
  );
  const places = cards?.map(({ fundId, folioNumber }) => ({ productId: fundId, folioNumber })) ?? [];
  const draw = ({ item }: { item: InvestmentCardInfo }) => (
    <InvestmentCard
      folio={distinctFolio({ productId: item.fundId, folioNumber: item.folioNumber }, places)}
      investmentInfo={item}
      isVirtualInvestment={params.isVirtualInvestment ?? 0}
      onInvestmentCardPress={open}
      renderOption={renderOption}
    />
  );
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="My Investments" />
      <QueryView
        failure="page"
        query={{ ...query, data: cards }}
        waiting={[0, 1, 2, 3].map((place) => <ItemPlaceholder hasKind key={place} style={styles.waiting} />)}
      >
        {(list) =>
          list.length > 0 ? (
            <FlatList
              contentContainerStyle={styles.list}
              data={list}
              extraData={renderOption}
              // Another order begins at the top.
              key={sortOption}
              keyExtractor={({ fundId, folioNumber, includesImport }) => `${folioNumber}_${fundId}_${includesImport}`}
              renderItem={draw}
              showsVerticalScrollIndicator={false}
            />
          ) : (
            <View style={styles.empty}>
              <DashboardTabEmptyStateComponent
                onInvestNowButtonPress={() =>
                  navigate(
                    isVirtual
                      ? RouteNames.VIRTUAL_PORTFOLIO_FUND_SELECTION_ROUTE
                      : RouteNames.TOP_PERFORMING_FUNDS_SCREEN,
                  )
                }
              />
            </View>
          )
        }
      </QueryView>
      {/* Hidden if there is nothing to sort: it would cover the button that loads the list again. */}
      {cards?.length || (!cards && query.loading) ? (
        <ViewBar
          isSorted={sortOption !== SORT_OPTIONS.ALPHABETICAL_ORDER}
          onRenderOption={setRenderOption}
          onSort={() => setSorting(true)}
          renderOption={renderOption}
        />
      ) : null}
      <SortSheet
        eventName={EVENT_TEXT_CLICKED}
        isClosable
        onClose={() => setSorting(false)}
        onSelect={(key) => {
          setSortOption(key);
          setSorting(false);
        }}
        open={isSorting}
        options={sortOptions}
        selected={sortOption}
        title="Sort by"
        trackingData={{ extraInfo: { label: 'Sort by' } }}
      />
    </Page>
  );
}
