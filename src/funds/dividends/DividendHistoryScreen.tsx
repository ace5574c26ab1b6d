import { useApolloClient, useFragment } from '@apollo/client/react';
import { FlashList } from '@shopify/flash-list';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { DividendHead, DividendItem } from '@/funds/DividendItem';
import {
  type FundFieldsv2Fragment,
  FundFieldsv2FragmentDoc,
  GetDividendsListDocument,
  useGetExistingInvesetmentInfoQuery,
} from '@/funds/documents.generated';
import { CTABar } from '@/funds/page/CTABar';
import { FundProvider } from '@/funds/page/FundContext';
import { RegularPlanSheet } from '@/funds/page/RegularPlanSheet';
import { usePages } from '@/funds/usePages';
import { useSignInPrompt } from '@/funds/useSignInPrompt';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getReadableDate, readDate } from '@/services/dates';
import { Divider, Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { ItemRow } from '@/ui/widgets/ItemRow';
import { LoadingIndicator } from '@/ui/widgets/LoadingIndicator';
import { Page } from '@/ui/widgets/Page';
import { type DividendWindow, dividendWindows } from './dividendWindows';

export interface DividendHistoryParams {
  fundId: string | number;
  isin: string;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  fund: { paddingHorizontal: DIMENS.margin },
  line: { marginHorizontal: DIMENS.margin },
  none: { padding: DIMENS.largePadding, textAlign: 'center' },
});

interface Row {
  key: string;
  date?: string | null;
  dividendValue?: number | null;
}

const LABELS: Row = { key: 'labels' };

/** The dividends of a fund, the newest first. Older ones are loaded when the user scrolls to the end. */
function useDividends(fund: FundFieldsv2Fragment, isin: string) {
  const client = useApolloClient();
  const windows = useRef<DividendWindow[]>([]);
  const pages = usePages(
    async (code: string, index) => {
      // Computed for each reload, so that new dividends are included days later.
      if (index === 0) {
        windows.current = dividendWindows(fund.dividendFrequency, readDate(fund.launchDate) ?? new Date(0), new Date());
      }
      const { start, end } = windows.current[index]!;
      const { data } = await client.query({
        query: GetDividendsListDocument,
        variables: { isin: code, startDate: getReadableDate(start), endDate: getReadableDate(end) },
        fetchPolicy: 'network-only',
      });
      const dividends = data?.dividendList?.dividends ?? [];
      return {
        items: dividends.map((one, at): Row => ({ ...one, key: `${index}-${at}` })),
        pages: windows.current.length,
      };
    },
    ({ key }: Row) => key,
  );
  useEffect(() => pages.start(isin), [isin]);
  // A window without dividends adds no rows, so `onEndReached` would not be called again.
  const { answer, more } = pages;
  useEffect(() => {
    if (answer?.items.length === 0) more();
  }, [answer]);
  return pages;
}

function Dividends({ fund, isin }: { fund: FundFieldsv2Fragment; isin: string }) {
  const { items = [], loading, loadingMore, failed, failedMore, hasMore, more, start } = useDividends(fund, isin);
  const foot = () => {
    if (failed || failedMore) return <ErrorLoading onReload={failed ? () => start(isin) : more} />;
    if (loading || loadingMore || (hasMore && items.length === 0)) return <LoadingIndicator />;
    if (items.length > 0) return null;
    return (
      <TextView color={Color.Text3} style={styles.none} type={TextType.Body}>
        No dividends yet
      </TextView>
    );
  };
  return (
    <FlashList
      data={[LABELS, ...items]}
      getItemType={(row) => (row === LABELS ? 'labels' : 'dividend')}
      keyExtractor={({ key }) => key}
      ListFooterComponent={foot()}
      ListHeaderComponent={<ItemRow logo={fund.image} name={fund.name} style={styles.fund} />}
      onEndReached={more}
      renderItem={({ item }) =>
        item === LABELS ? (
          <DividendHead ground={Color.BG42} />
        ) : (
          <>
            <DividendItem date={item.date} value={item.dividendValue} />
            <Divider style={styles.line} />
          </>
        )
      }
      showsVerticalScrollIndicator={false}
      stickyHeaderIndices={[0]}
    />
  );
}

/** All dividends of a fund. The fund itself is read from the cache, which its page has filled. */
export default function DividendHistoryScreen() {
  const navigation = useNavigation();
  const { fundId, isin } = useParams<'DIVIDEND_DETAILS_SCREEN'>();
  const id = String(fundId);
  const { user, ask, prompt } = useSignInPrompt(`fund/${id}`);
  const [isRedirecting, setRedirecting] = useState(false);
  const { data, complete } = useFragment({
    fragment: FundFieldsv2FragmentDoc,
    fragmentName: 'FundFieldsv2',
    from: { __typename: 'FundDetailv2', id },
  });
  const { data: held } = useGetExistingInvesetmentInfoQuery({ variables: { fundId: id }, fetchPolicy: 'cache-only' });
  if (!complete) return <GenericErrorPage onBackPressed={navigation.goBack} />;
  const fund = data as FundFieldsv2Fragment;
  return (
    <FundProvider fund={fund}>
      <Page>
        <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Dividend History" />
        <View style={styles.list}>
          <Dividends fund={fund} isin={isin} />
        </View>
        <CTABar
          commonOnPress={user === 'guest' ? ask : undefined}
          existingSip={held?.existingSip ?? 0}
          hasUserInvestedOnFund={held?.hasUserInvestedOnFund ?? false}
          setOpenRedirectSheet={setRedirecting}
          singleCTA={fund.singleCTA}
        />
        <RegularPlanSheet
          alternateProductId={fund.alternateProductId}
          onClose={() => setRedirecting(false)}
          open={isRedirecting}
        />
        {prompt}
      </Page>
    </FundProvider>
  );
}
