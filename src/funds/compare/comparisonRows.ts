import { directPlanNote } from '@/funds/directPlanNote';
import { type FundRecord, typeLabel } from '@/funds/fundIndex';
import { Color } from '@/names/colors';
import { NumberFormatUtils } from '@/services/numberFormat';

export const COMPARISON_TABS = ['Quick comparison', 'Returns', 'Other data'] as const;
export const PERIODS = ['1Y', '3Y', '5Y'] as const;
export type Period = (typeof PERIODS)[number];

export interface ComparisonRow {
  key: string;
  label: string;
  tab: (typeof COMPARISON_TABS)[number];
  text: (fund: FundRecord, period?: Period) => string;
  /** A smaller text below the value. */
  note?: (fund: FundRecord) => string | undefined;
  /** The initial period, for a row in which the user can choose one. */
  period?: Period;
  definition?: { title: string; text: string };
}

type Value = string | number | null | undefined;

/** The search index has 0 if there is no value. */
const valueOrDash = (value: Value) => (value ? String(value) : '-');
const percent = (value: Value) => (value ? `${value}%` : '-');

/** Every percentage is green or red by its sign, even if it is not a return. */
export function colorOf(text: string) {
  if (!text.endsWith('%')) return Color.Text1;
  return Number.parseFloat(text) < 0 ? Color.Error : Color.Success;
}

type Return = keyof NonNullable<FundRecord['fundMetaData']>['returns'];
const returnOver = (key: string, label: string, tab: ComparisonRow['tab'], name: Return): ComparisonRow => ({
  key,
  label,
  tab,
  text: ({ fundMetaData }) => percent(fundMetaData?.returns?.[name]),
});

type Risk = 'alpha' | 'beta';
const YEARS = { '1Y': '1yr', '3Y': '3yr', '5Y': '5yr' } as const;
const risk =
  (kind: Risk): ComparisonRow['text'] =>
  ({ fundMetaData }, period = '1Y') =>
    valueOrDash(fundMetaData?.fundRiskData?.[`${kind}${YEARS[period]}`]);

export const COMPARISON_ROWS: readonly ComparisonRow[] = [
  {
    key: 'categories',
    label: 'Category',
    tab: 'Quick comparison',
    text: ({ fundType }) => valueOrDash(typeLabel(fundType)),
  },
  returnOver('returns5yr', '5 year return', 'Quick comparison', 'return5yr'),
  {
    key: 'nav',
    label: 'NAV',
    tab: 'Quick comparison',
    text: ({ fundMetaData }) => (fundMetaData?.nav ? `₹ ${fundMetaData.nav}` : '-'),
    // The search index does not have today's change of the NAV.
    note: ({ fundMetaData }) => directPlanNote(fundMetaData?.differenceInReturn),
  },
  { key: 'exitLoad', label: 'Exit Load', tab: 'Quick comparison', text: ({ exitLoad }) => percent(exitLoad) },
  returnOver('returnsAll', 'All time return', 'Returns', 'returnSinceInception'),
  returnOver('returns3yr', '3 year return', 'Returns', 'return3yr'),
  returnOver('returns1yr', '1 year return', 'Returns', 'return1yr'),
  returnOver('returns6m', '6 months return', 'Returns', 'return6m'),
  returnOver('returns1m', '1 months return', 'Returns', 'return1mth'),
  {
    key: 'expenseRatio',
    label: 'Expense Ratio',
    tab: 'Other data',
    text: ({ fundMetaData }) => percent(fundMetaData?.expenseRatio),
  },
  {
    key: 'aum',
    label: 'AUM (in Cr)',
    tab: 'Other data',
    text({ fundMetaData }) {
      const aum = Math.trunc(Number(fundMetaData?.aum));
      return aum ? NumberFormatUtils.convertNumberToWord02(aum) : '-';
    },
  },
  {
    key: 'alpha',
    label: 'Alpha',
    tab: 'Other data',
    text: risk('alpha'),
    period: '1Y',
    definition: { title: 'Alpha', text: 'Extra returns above the benchmark returns' },
  },
  {
    key: 'beta',
    label: 'Beta',
    tab: 'Other data',
    text: risk('beta'),
    period: '5Y',
    definition: {
      title: 'Beta',
      text: 'Measure of relative risk as compared to benchmark index. Beta Value less than one is preferred for a stock because it means that fund is not very volatile.',
    },
  },
  {
    key: 'duration',
    label: 'Duration',
    tab: 'Other data',
    text: ({ modifiedDurationLong }) => valueOrDash(modifiedDurationLong),
    definition: {
      title: 'Modified Duration',
      text: "It indicates the sensitivity of the price of the security with the interest rate.Security's price (NAV in this case) and interest rates generally follow invesrse relationship. For eg: Modified duration of 3.45 means 1% decrease in intrest rate will increase NAV by 3.45%",
    },
  },
  {
    key: 'creditQuality',
    label: 'Credit Quality',
    tab: 'Other data',
    text: ({ creditQuality }) => valueOrDash(creditQuality),
    definition: {
      title: 'Credit Quality',
      text: "Credit quality is a measurement of a company's creditworthiness, or the ability to repay its debt. Credit quality is also one of the principal criteria used for judging the investment quality of a debt mutual fund.",
    },
  },
  {
    key: 'ytm',
    label: 'YTM',
    tab: 'Other data',
    text: ({ YTM }) => valueOrDash(YTM),
    definition: {
      title: 'Yield to maturity',
      text: 'Total returns expected assuming the security is held to maturity and the cash flow from coupons are ploughed back into the bond.',
    },
  },
];
