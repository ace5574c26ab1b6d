import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { rupees } from '@/services/rupeeFormat';
import { Button, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { PillRow } from '@/ui/widgets/PillRow';
import { useFund } from '../FundContext';
import { type ComparedFund, comparedFunds } from './comparedFunds';

const HEADER = 'CompareTopFunds';

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', paddingHorizontal: DIMENS.mediumMargin },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'space-between', padding: DIMENS.mediumPadding },
  name: { alignItems: 'center', gap: DIMENS.mediumMargin },
  centred: { textAlign: 'center' },
  caption: { textAlign: 'center', paddingVertical: DIMENS.mediumPadding },
  figure: { fontSize: 14 },
  change: { fontSize: 11 },
  tabs: { marginTop: DIMENS.margin },
  edgeToEdge: { marginHorizontal: -DIMENS.margin },
});

interface Row {
  title: string;
  text: (fund: ComparedFund) => string;
  /** The number whose sign decides on the colour. */
  signOf?: (fund: ComparedFund) => number | null | undefined;
}

const percent = (value: number | null | undefined) => (value === null || value === undefined ? '-' : `${value}%`);

const share = (title: string, of: (fund: ComparedFund) => number | null | undefined): Row => ({
  title,
  text: (fund) => percent(of(fund)),
  signOf: of,
});

const alpha = (years: 1 | 3 | 5) => share(`${years} year Alpha`, (fund) => fund[`alpha${years}Y`] || null);

const FIVE_YEARS = share('5 year return', ({ return5Y }) => return5Y);

const NAV = 'NAV';

const TABS: Record<string, readonly Row[]> = {
  Overview: [
    { title: 'Category', text: ({ category }) => category || '-' },
    FIVE_YEARS,
    { title: NAV, text: ({ nav }) => (nav ? rupees(nav, { decimals: 2, grouped: false, tight: true }) : '-') },
    share('All time return', ({ returnALL }) => returnALL),
    { title: 'Exit Load', text: ({ exitLoad }) => ((exitLoad ?? 0) > 0 ? `${exitLoad}%` : '-') },
  ],
  Returns: [
    FIVE_YEARS,
    share('3 year return', ({ return3Y }) => return3Y),
    share('1 year return', ({ return1Y }) => return1Y),
    share('6 months return', ({ return6M }) => return6M),
    share('1 months return', ({ return1M }) => return1M),
  ],
  'Other data': [
    share('Expense Ratio', ({ expenseRatio }) => expenseRatio),
    {
      title: 'AUM (in Cr)',
      text: ({ aum }) => (aum ? NumberFormatUtils.convertNumberToWord02(Math.trunc(aum), 2) : '-'),
    },
    alpha(1),
    alpha(3),
    alpha(5),
  ],
};
const NAMES = Object.keys(TABS);

const signColor = (value: number | null | undefined) => {
  if (value === null || value === undefined) return undefined;
  return value >= 0 ? Color.Green3 : Color.Red3;
};

function Cell({ fund, row }: { fund: ComparedFund; row: Row }) {
  const { navChangePercent: change, nav } = fund;
  return (
    <View style={styles.cell}>
      <TextView color={signColor(row.signOf?.(fund))} style={styles.figure} type={TextType.Action}>
        {row.text(fund)}
      </TextView>
      {row.title === NAV && nav && typeof change === 'number' ? (
        <TextView color={signColor(change)} style={styles.change} type={TextType.Tag2}>
          ({change}%)
        </TextView>
      ) : null}
    </View>
  );
}

function Head({ fund }: { fund: ComparedFund }) {
  const navigation = useNavigation();
  const { productId, name, image } = fund;
  return (
    <View style={styles.cell}>
      <View style={styles.name}>
        <FundLogo name={name} path={image} size={24} />
        <TextView style={styles.centred} type={TextType.Tag}>
          {name}
        </TextView>
      </View>
      <Button
        label="Invest"
        mode="text"
        onPress={() =>
          navigation.push(RouteNames.NEW_FUND_ROUTE, {
            fundId: String(productId),
            fundName: name ?? undefined,
            known: { name, logo: image },
          })
        }
        small
        trackingData={{
          eventName: EVENT_TEXT_CLICKED,
          extraInfo: { label: 'Invest', header: HEADER, productId, fundName: name },
        }}
      />
    </View>
  );
}

/** The fund beside two similar ones. */
export function CompareTopFunds() {
  const theme = useTheme();
  const funds = comparedFunds(useFund());
  const [tab, setTab] = useState(NAMES[0]!);
  return (
    <View style={styles.edgeToEdge}>
      <View style={styles.cells}>
        {funds.map((fund) => (
          <Head fund={fund} key={fund.productId} />
        ))}
      </View>
      {funds.length > 1
        ? TABS[tab]?.map((row) => (
            <View key={row.title}>
              <TextView
                color={Color.Text3}
                style={[styles.caption, { backgroundColor: theme[Color.BG2] }]}
                type={TextType.Tag}
              >
                {row.title}
              </TextView>
              <View style={styles.cells}>
                {funds.map((fund) => (
                  <Cell fund={fund} key={fund.productId} row={row} />
                ))}
              </View>
            </View>
          ))
        : null}
      <PillRow
        layout="scroll"
        onPress={(index) => setTab(NAMES[index] ?? tab)}
        pills={NAMES.map((label) => ({
          label,
          isSelected: label === tab,
          // Analytics record the tab that the user leaves.
          trackingData: { eventName: EVENT_SELECTOR_CLICKED, extraInfo: { label: tab, header: HEADER } },
        }))}
        style={styles.tabs}
      />
    </View>
  );
}
