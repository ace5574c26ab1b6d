import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { NfoState } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { DAYS_TEXT_MAP, getFormattedNfoDate, processDate } from '@/services/dates';
import { lookup } from '@/services/lookup';
import { RupeeFormatUtils } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { shortDate } from '../lists/offerFacts';
import { useFund } from './FundContext';
import { FundInfo } from './FundInfo';
import { NFO_DATES, NfoDetailsCardutils } from './nfoStates';

const TAG_HEIGHT = 28;

const styles = StyleSheet.create({
  card: {
    borderTopLeftRadius: DIMENS.radius12,
    borderTopRightRadius: DIMENS.radius12,
    borderBottomLeftRadius: DIMENS.radius16,
    borderBottomRightRadius: DIMENS.radius16,
    marginTop: TAG_HEIGHT / 2,
  },
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    height: TAG_HEIGHT,
    marginTop: -TAG_HEIGHT / 2,
    paddingHorizontal: DIMENS.paddingMedium,
    borderRadius: DIMENS.radius4,
    gap: DIMENS.mediumMargin,
  },
  ring: {
    width: 12,
    height: 12,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.4)',
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: 'white' },
  header: { flexDirection: 'row', padding: DIMENS.margin },
  main: { width: '55%' },
  others: { width: '45%', gap: DIMENS.smallMargin },
  waiting: { height: 260, borderRadius: DIMENS.radius16, marginHorizontal: DIMENS.margin },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: DIMENS.mediumMargin },
});

const Caption = ({ text }: { text: string }) => (
  <TextView color={Color.Text3} type={TextType.Body4}>
    {text}
  </TextView>
);

function Tag({ state }: { state: NfoState }) {
  const theme = useTheme();
  const { tagColor, tagText } = NfoDetailsCardutils.getUiInfos(state);
  return (
    <View style={[styles.tag, { backgroundColor: theme[tagColor] }]}>
      {state === NfoState.LIVE ? (
        <View style={styles.ring}>
          <View style={styles.dot} />
        </View>
      ) : null}
      <TextView color={Color.BG} type={TextType.Action3}>
        {tagText}
      </TextView>
    </View>
  );
}

function Dates({ state }: { state: NfoState }) {
  const { nav, nfoDetails } = useFund();
  const dates = lookup(NFO_DATES, state, undefined);
  if (!dates) return null;
  const [caption, mainDate] = dates.main;
  const date = nfoDetails?.[mainDate];
  const rows = dates.others.map(([title, name]) => [title, shortDate(nfoDetails?.[name])] as const);
  const price = nav ? RupeeFormatUtils.formatRupee02(nav, true) : '-';
  return (
    <View style={styles.header}>
      <View style={styles.main}>
        <Caption text={caption} />
        <TextView type={TextType.Headline3}>{getFormattedNfoDate(date)}</TextView>
        {date ? <Caption text={DAYS_TEXT_MAP[processDate(date).getDay()] ?? ''} /> : null}
      </View>
      <View style={styles.others}>
        {[['Offer price', price] as const, ...rows].map(([title, value]) => (
          <View key={title} style={styles.row}>
            <Caption text={title} />
            <TextView type={TextType.Action3}>{value}</TextView>
          </View>
        ))}
      </View>
    </View>
  );
}

/** The placeholder of the card while the fund is loading. */
export const NfoDetailsWaiting = () => (
  <View accessibilityLabel="Loading" accessibilityRole="progressbar">
    <Placeholder style={styles.waiting} />
  </View>
);

/** The dates and the price of a new fund offer, and below them the fund's key facts. */
export function NfoDetailsCard({ style }: { style?: StyleProp<ViewStyle> }) {
  const theme = useTheme();
  const { nfoDetails } = useFund();
  const state = nfoDetails?.nfoState ?? NfoState.UPCOMING;
  const ground = theme[NfoDetailsCardutils.getUiInfos(state).backgroundColor];
  return (
    <View style={[styles.card, { backgroundColor: ground }, style]}>
      {state === NfoState.CLOSED ? null : <Tag state={state} />}
      <Dates state={state} />
      <FundInfo style={{ backgroundColor: theme[Color.BG], borderColor: ground, borderWidth: 1 }} />
    </View>
  );
}
