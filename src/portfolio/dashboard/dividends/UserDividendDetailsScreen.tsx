import { FlatList, StyleSheet, View } from 'react-native';
import { useGetFundDividendTranscationQuery } from '@/api/documents/transactions.generated';
import { useRefetchOnReturn } from '@/api/onReturn';
import { navigateToFundPage } from '@/app/destinations/openers';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { PlanType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { Button, Divider, Header, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { FootBar } from '@/ui/widgets/FootBar';
import { ItemRow } from '@/ui/widgets/ItemRow';
import { Page } from '@/ui/widgets/Page';
import type { FundDividendTransaction } from './DividendInvestmentsScreenUtils';
import { ReinvestedTag } from './ReinvestedTag';
import { usePinned } from './usePinned';

export interface UserDividendDetailsParams {
  fundDividendTransaction: FundDividendTransaction;
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  fund: { paddingHorizontal: DIMENS.padding },
  amount: { alignItems: 'flex-end', gap: 2 },
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, paddingHorizontal: DIMENS.padding },
  labels: { minHeight: 56 },
  values: { minHeight: DIMENS.actionableHeight },
  date: { flex: 1.25 },
  cell: { flex: 1 },
  line: { marginHorizontal: DIMENS.margin },
  button: { margin: 0 },
});

const Cells = ({ texts }: { texts: readonly string[] }) => (
  <>
    {texts.map((text, column) => (
      <TextView
        color={Color.Text2}
        // biome-ignore lint/suspicious/noArrayIndexKey: a cell is identified by its column
        key={column}
        style={column === 0 ? styles.date : styles.cell}
        type={TextType.Label3}
      >
        {text}
      </TextView>
    ))}
  </>
);

/** Every dividend of one fund. */
export default function UserDividendDetailsScreen() {
  const theme = useTheme();
  const navigation = useNavigation();
  const pinned = usePinned();
  const { fundDividendTransaction: opened } = useParams<'USER_DIVIDEND_DETAILS_SCREEN'>();
  const query = useGetFundDividendTranscationQuery({ fetchPolicy: 'cache-first' });
  useRefetchOnReturn(query);
  const { productId } = opened;
  const fund = query.data?.fundDividendTransactions?.find((one) => one.productId === productId) ?? opened;
  const { fundName, planType } = fund;
  const lastLabel = planType === PlanType.DIVIDEND_REINVEST ? 'Amount\nRe-invested' : 'Amount\nCredited';
  return (
    <Page>
      <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title="Dividend Details" />
      <FlatList
        ListHeaderComponent={
          <View onLayout={pinned.onHeadLayout}>
            <ItemRow
              end={
                <View style={styles.amount}>
                  <Amount value={fund.dividendAmount} />
                  <ReinvestedTag planType={planType} />
                </View>
              }
              logo={fund.fundLogo}
              name={fundName}
              style={styles.fund}
            />
          </View>
        }
        data={[null, ...(fund.transactions ?? [])]}
        initialNumToRender={25}
        keyExtractor={(_, index) => String(index)}
        onScroll={pinned.onScroll}
        renderItem={({ item }) =>
          item ? (
            <>
              <View style={[styles.row, styles.values]}>
                <Cells
                  texts={[
                    getFormattedDate(item.maturityDate),
                    rupees(item.dividendPerUnit),
                    String(item.availableUnits ?? '--'),
                    rupees(item.amount),
                  ]}
                />
              </View>
              <Divider style={styles.line} />
            </>
          ) : (
            <View style={[styles.row, styles.labels, { backgroundColor: theme[Color.BG42] }, pinned.shadow]}>
              <Cells texts={['Dividend\nDate', 'Dividend\nPer Unit', 'Available\nUnits', lastLabel]} />
            </View>
          )
        }
        scrollEventThrottle={32}
        showsVerticalScrollIndicator={false}
        stickyHeaderIndices={[1]}
        style={styles.list}
      />
      <FootBar>
        <Button
          label="Invest More"
          onPress={() => navigateToFundPage(navigation, productId)}
          style={styles.button}
          trackingData={{ extraInfo: { productId, fundName, planType } }}
        />
      </FootBar>
    </Page>
  );
}
