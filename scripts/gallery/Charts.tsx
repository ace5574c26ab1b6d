import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { Bars } from '@/ui/charts/Bars';
import { Columns } from '@/ui/charts/Columns';
import { LineChart } from '@/ui/charts/LineChart';
import { Ring } from '@/ui/charts/Ring';
import { percentText } from '@/ui/charts/slices';
import { TextView } from '@/ui/kit';
import { Exhibit } from './Exhibit';

const DAY = 86_400_000;
const START = new Date(2025, 5, 12).getTime();
const curve = (days: number, swing: number, growth: number) =>
  Array.from({ length: days }, (_, day) => ({
    x: START + day * DAY,
    y: 100 + growth * day + swing * Math.sin(day / 60),
  }));
const OWN = curve(1000, 20, 0.3);
const CATEGORY = curve(1000, 8, 0.2);
const FALLING = curve(170, 6, -0.2);

const SECTORS = [
  { name: 'Financial services', value: 31.42 },
  { name: 'Information technology', value: 14.08 },
  { name: 'Consumer goods and everything else that a household buys', value: 8.6 },
];
const THREE = [
  { name: 'Equity', value: 52.4 },
  { name: 'Debt', value: 31.1 },
  { name: 'Others', value: 16.5, isRest: true },
];
const SIX = ['Large Cap', 'Flexi Cap', 'Small Cap', 'Index', 'ELSS']
  .map((name, index) => ({ name, value: [27, 22, 16, 12, 11][index]! }))
  .concat({ name: 'Others', value: 12, isRest: true } as never);

const Figure = (text: string) => <TextView type={TextType.Body1}>{text}</TextView>;

export const Charts = () => (
  <>
    <Exhibit is="LineChart: with a comparison, rest a finger on it">
      <View style={{ marginHorizontal: -16 }}>
        <LineChart
          comparison={CATEGORY}
          describe={(place) => [rupees(OWN[place]!.y, { decimals: 2 }), getFormattedDate(OWN[place]!.x)]}
          duration={0}
          height={120}
          label="Value of the fund"
          points={OWN}
        />
      </View>
    </Exhibit>
    <Exhibit is="LineChart: a loss, five dates; one value">
      <LineChart color={Color.Error} dates={5} duration={0} height={80} label="A loss" margin={0} points={FALLING} />
      <LineChart duration={0} height={60} label="One value" points={OWN.slice(0, 1)} />
    </Exhibit>
    <Exhibit is="LineChart: loading; empty">
      <LineChart height={60} label="" margin={0} points={undefined} />
      <View style={{ height: 8 }} />
      <LineChart emptyText="No values for 5 years yet" height={60} label="" margin={0} points={[]} />
    </Exhibit>
    <Exhibit is="Ring: with labels; with a middle" row>
      <Ring gap={6} parts={SIX} renderLabel={({ value }) => Figure(percentText(value))} size={88} thickness={24} />
      <Ring label="Half equity, half debt" parts={THREE}>
        {Figure('₹ 5,000')}
      </Ring>
    </Exhibit>
    <Exhibit is="Bars: drawn, loading, empty">
      <Bars bars={SECTORS} />
      <View style={{ height: 16 }} />
      <Bars awaited={2} bars={undefined} />
      <View style={{ height: 16 }} />
      <Bars awaited={2} bars={[]} />
    </Exhibit>
    <Exhibit is="Columns: with a level; below 0">
      <Columns
        columns={[
          { caption: 'Saving\na/c', value: 24_040, figure: '₹ 24.04 K' },
          { caption: 'Fixed\ndeposit', value: 55_280, figure: '₹ 55.28 K' },
          { caption: 'Category\navg.', value: 137_000, figure: '₹ 1.37 L' },
          { caption: 'This\nfund', value: 179_000, figure: '₹ 1.79 L', color: Color.Success },
        ]}
        level={{ value: 42_000, color: Color.Warning2 }}
      />
      <Columns
        columns={[
          { caption: 'Cat.\navg.', value: 0.8, figure: '0.8' },
          { caption: 'This\nfund', value: -1.2, figure: '-1.2', color: Color.Error },
        ]}
      />
      <Columns columns={undefined} />
    </Exhibit>
  </>
);
