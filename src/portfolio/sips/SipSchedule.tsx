import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { SipStatus } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate, getFormattedSipDate } from '@/services/dates';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE, rupees } from '@/services/rupeeFormat';
import { Icon, TextView, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';
import { CopyButton } from '@/ui/widgets/CopyButton';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { SipTags } from './SipTags';
import type { SipDetails } from './sipRules';

const styles = StyleSheet.create({
  section: { gap: DIMENS.marginMedium },
  folio: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin },
  card: { borderRadius: DIMENS.radius12 },
  facts: {
    flexDirection: 'row',
    gap: DIMENS.largeMargin,
    padding: DIMENS.paddingMedium,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius12,
  },
  waiting: { marginVertical: 6 },
  line: { width: 140, marginVertical: 3 },
  tags: { marginLeft: 'auto' },
  due: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: DIMENS.marginMedium,
    minHeight: 64,
    padding: DIMENS.paddingMedium,
  },
  dates: { flexShrink: 1, marginRight: 'auto', gap: DIMENS.tinyMargin },
  prompt: { flex: 1, textAlign: 'right' },
  pay: {
    height: 34,
    justifyContent: 'center',
    paddingHorizontal: DIMENS.padding,
    borderWidth: DIMENS.borderWidth,
    borderRadius: DIMENS.radius16,
  },
});

export const SipFact = (fact: { caption: string; value: ReactNode }) => (
  <CaptionedValue {...fact} type={TextType.Headline4} />
);

interface SipFrameProps {
  /** Missing until the fund house has opened one. */
  folioNumber: string | null | undefined;
  /** The background colour. */
  ground?: ColorToken;
  isCopiedQuietly?: boolean;
  facts: ReactNode;
  /** Below the facts: the due date, and what the user can do about it. */
  children: ReactNode;
}

/** The terms of a SIP, above its due date. */
export function SipFrame(props: SipFrameProps) {
  const { folioNumber, ground = Color.BG27, isCopiedQuietly, facts, children } = props;
  const theme = useTheme();
  return (
    <View style={styles.section}>
      {folioNumber ? (
        <View style={styles.folio}>
          <TextView type={TextType.Tag2}>{`Folio ${folioNumber}`}</TextView>
          <CopyButton field="Folio" isQuiet={isCopiedQuietly} text={folioNumber} />
        </View>
      ) : null}
      <View style={[styles.card, { backgroundColor: theme[ground] }]}>
        <View style={[styles.facts, { backgroundColor: theme[Color.BG], borderColor: theme[Color.Border1] }]}>
          {facts}
        </View>
        <View style={styles.due}>{children}</View>
      </View>
    </View>
  );
}

/** Its placeholder. Only the folio is known, from the link. */
export const SipScheduleWaiting = ({ folioNumber }: Pick<SipFrameProps, 'folioNumber'>) => (
  <SipFrame
    facts={['SIP Amount', 'SIP Date'].map((caption) => (
      <SipFact caption={caption} key={caption} value={<Placeholder style={styles.waiting} />} />
    ))}
    folioNumber={folioNumber}
  >
    <View style={styles.dates}>
      <Placeholder style={styles.line} />
      <Placeholder style={styles.line} />
    </View>
  </SipFrame>
);

/** "5th"; "--" if the SIP has no day. */
export const dayText = (day: string | null | undefined): string =>
  Number(day) ? NumberFormatUtils.addNumericSuffix(Number(day)) : NO_FIGURE;

function Dates({ sip, isUrgent }: { sip: SipDetails; isUrgent: boolean }) {
  const { status, isUpcomingSip, upcomingSipPaid, upcomingSipPaidDate, nextSipInstalmentDate, lastPaid } = sip;
  const hasPaid = status === SipStatus.ACTIVE && isUpcomingSip && upcomingSipPaid;
  return (
    <View style={styles.dates}>
      <TextView color={isUrgent ? Color.Warning2 : Color.Text1} type={TextType.Action}>
        {status === SipStatus.PAUSED
          ? `Paused since: ${getFormattedDate(sip.pausedSince)}`
          : `${isUpcomingSip ? 'Due on:' : 'Next Due:'} ${getFormattedSipDate(nextSipInstalmentDate)}`}
      </TextView>
      <TextView color={hasPaid ? Color.Success : Color.Text3} type={TextType.Tag}>
        {hasPaid ? `Paid on: ${getFormattedDate(upcomingSipPaidDate)}` : `Last Paid: ${getFormattedDate(lastPaid)}`}
      </TextView>
    </View>
  );
}

interface SipScheduleProps {
  sip: SipDetails;
  /** Whether the day of the SIP is loaded. The list of SIPs knows everything else. */
  isLoaded: boolean;
  onPay: (link: string) => void;
}

/** The terms of a SIP, its next due date, and the payment if one is due now. */
export function SipSchedule({ sip, isLoaded, onPay }: SipScheduleProps) {
  const theme = useTheme();
  const { folioNumber, sipAmount, sipDate, status, paymentLink } = sip;
  const isUpcoming = status === SipStatus.ACTIVE && Boolean(sip.isUpcomingSip);
  const isPending = isUpcoming && !sip.upcomingSipPaid;
  const isPaid = isUpcoming && sip.upcomingSipPaid;
  const canPay = isPending && Boolean(sip.paymentLinkAvailable);
  const pay = () => {
    const { productName, productId, primeSip } = sip;
    const extraInfo = { label: 'Pay Now', productName, productId, folioNumber, sipAmount, sipDate, primeSip };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    if (paymentLink) onPay(paymentLink);
  };
  return (
    <SipFrame
      facts={
        <>
          <SipFact caption="SIP Amount" value={sipAmount ? rupees(sipAmount) : NO_FIGURE} />
          <SipFact caption="SIP Date" value={isLoaded ? dayText(sipDate) : <Placeholder style={styles.waiting} />} />
          <View style={styles.tags}>
            <SipTags isOfPack={sip.partOfPack} isPrime={sip.primeSip} status={status} />
          </View>
        </>
      }
      folioNumber={folioNumber}
      ground={isUpcoming ? Color.TagBG : Color.BG27}
    >
      <Dates isUrgent={canPay} sip={sip} />
      {canPay ? (
        <Touchable hitSlop={8} onPress={pay} style={[styles.pay, { borderColor: theme[Color.Primary] }]}>
          <TextView color={Color.Primary} type={TextType.Action}>
            Pay Now
          </TextView>
        </Touchable>
      ) : isPending ? (
        <TextView color={Color.Warning2} style={styles.prompt} type={TextType.Tag}>
          Please keep sufficient bank balance
        </TextView>
      ) : isPaid ? (
        <Icon color={Color.Success} name="paid" size={40} />
      ) : null}
    </SipFrame>
  );
}
