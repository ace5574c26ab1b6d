import { FlatList, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { getFormattedDate, getFormattedSipDate } from '@/services/dates';
import { distinctFolio } from '@/services/folios';
import { Divider, Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Amount } from '@/ui/widgets/Amount';
import { FolioLine } from '@/ui/widgets/FolioLine';
import { FundLogo } from '@/ui/widgets/FundLogo';
import { isPayable, type ListedSip, sipKey } from './sipRules';

const WIDTH = 0.55;

const styles = StyleSheet.create({
  list: { marginHorizontal: -DIMENS.margin },
  content: { paddingHorizontal: DIMENS.margin, gap: DIMENS.margin },
  // Without `flexGrow`: phones would make the row as high as its lowest card, and cut off the others.
  card: { borderWidth: 1.5, borderRadius: DIMENS.radius20, overflow: 'hidden' },
  body: { flexGrow: 1, padding: DIMENS.paddingMediumHigh, borderRadius: DIMENS.radius20, gap: DIMENS.mediumMargin },
  sum: { marginTop: 'auto' },
  pay: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: DIMENS.mediumMargin,
    minHeight: 40,
  },
});

function DueLine({ upcomingSipPaid, upcomingSipPaidDate, nextDueDate }: ListedSip) {
  const paid = upcomingSipPaidDate ? `Paid on ${getFormattedDate(upcomingSipPaidDate)}` : 'Paid';
  const due = `Due on ${getFormattedSipDate(nextDueDate)}`;
  return (
    <TextView color={upcomingSipPaid ? Color.Success : Color.Warning2} type={TextType.Subtitle2}>
      {upcomingSipPaid ? paid : due}
    </TextView>
  );
}

interface UpcomingSipProps {
  sip: ListedSip;
  folio: string | undefined;
  onPay: (sip: ListedSip) => void;
}

function UpcomingSip({ sip, folio, onPay }: UpcomingSipProps) {
  const theme = useTheme();
  const { width } = useWindowDimensions();
  const { productId, productName, productImageUrl, sipAmount, nextDueDate } = sip;
  const look = { width: width * WIDTH, borderColor: theme[Color.ActiveBorder2] };
  const body = (
    <View style={[styles.body, { backgroundColor: theme[Color.BG] }]}>
      <FundLogo name={productName} path={productImageUrl} size={24} />
      <TextView type={TextType.Subtitle2}>{productName}</TextView>
      <FolioLine folio={folio} />
      <View style={styles.sum}>
        <Divider />
        <Amount style={{ marginTop: DIMENS.mediumMargin }} type={TextType.Headline4} value={sipAmount} />
        <DueLine {...sip} />
      </View>
    </View>
  );
  if (!isPayable(sip)) return <View style={[styles.card, look, { backgroundColor: theme[Color.BG] }]}>{body}</View>;
  return (
    <Touchable
      onPress={() => onPay(sip)}
      style={[styles.card, look, { backgroundColor: theme[Color.BG2] }]}
      trackingData={{
        eventName: EVENT_CARD_CLICKED,
        extraInfo: {
          label: 'Pay Now',
          header: 'Upcoming SIPs',
          fundId: productId,
          fundName: productName,
          details: { amount: sipAmount, dueOn: nextDueDate },
        },
      }}
    >
      {body}
      <View style={styles.pay}>
        <TextView color={Color.CtaText2} type={TextType.Action}>
          Pay Now
        </TextView>
        <Icon color={Color.CtaText2} name="arrow-right" size={16} />
      </View>
    </Touchable>
  );
}

/** The next instalments. Those that no mandate pays can be paid here. */
export const UpcomingSips = ({ sips, onPay }: { sips: readonly ListedSip[]; onPay: (sip: ListedSip) => void }) => (
  <FlatList
    contentContainerStyle={styles.content}
    data={sips}
    horizontal
    keyExtractor={sipKey}
    renderItem={({ item }) => <UpcomingSip folio={distinctFolio(item, sips)} onPay={onPay} sip={item} />}
    showsHorizontalScrollIndicator={false}
    style={styles.list}
  />
);
