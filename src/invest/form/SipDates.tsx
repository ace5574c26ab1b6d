import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useToday } from '@/app/navigation/useToday';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED, EVENT_SIP_DATE_SELECTED } from '@/names/events';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate, getReadableDate } from '@/services/dates';
import { isSIP } from '@/services/fundUtils';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Divider, TextView } from '@/ui/kit';
import { WheelPicker } from '@/ui/kit/WheelPicker';
import { DIMENS } from '@/ui/theme/dimens';
import { isVirtualFolio } from '../cart';
import { useGetNextSipDateQuery } from '../documents.generated';
import { FundInvestScreenUtils } from './FundInvestScreenUtils';
import { NumericSelector } from './NumericSelector';
import { fundFields, PLUS_CYCLES, type Purchase, usePurchaseValue } from './purchase';
import { SipDuration } from './SipDuration';
import { Instalments, SipNotes } from './SipFacts';

const PLUS_DAYS = Array.from({ length: 28 }, (_, index) => String(index + 1));

const styles = StyleSheet.create({
  line: { marginBottom: DIMENS.largeMargin },
  centred: { textAlign: 'center' },
  wheel: { alignSelf: 'center', marginVertical: DIMENS.margin },
  soon: { alignItems: 'center', marginTop: DIMENS.margin },
});

const Heading = () => (
  <TextView style={styles.centred} type={TextType.Subtitle2}>
    Choose monthly investment date
  </TextView>
);

function MonthlyDates({ purchase }: { purchase: Purchase }) {
  const day = usePurchaseValue(purchase, () => purchase.choice.sipDay);
  usePurchaseValue(purchase, () => purchase.days.join());
  const today = useToday();
  return (
    <>
      <Heading />
      <NumericSelector
        onOptionSelected={(index) => purchase.set({ sipDay: purchase.days[index] })}
        options={purchase.days}
        selectedIndex={purchase.days.indexOf(day)}
      />
      <Instalments {...FundInvestScreenUtils.getSipDateLabels(day, today)} />
    </>
  );
}

/** The server calculates the date of the next SIP+ instalment. */
function PlusDates({ purchase }: { purchase: Purchase }) {
  const day = usePurchaseValue(purchase, () => purchase.choice.plusDay);
  const today = useToday().getTime();
  const { data, loading } = useGetNextSipDateQuery({
    variables: { day: String(day), productId: String(purchase.terms.productId), sipStartDate: getReadableDate(today) },
    fetchPolicy: 'network-only',
  });
  useEffect(() => {
    const extraInfo = { label: String(day), ...fundFields(purchase) };
    recordEvent({ eventName: EVENT_SIP_DATE_SELECTED, extraInfo });
  }, [day, purchase]);
  const next = loading ? '' : getFormattedDate(data?.nextSipDate?.nextDate);
  return (
    <>
      <Heading />
      <WheelPicker
        accessibilityLabel="Monthly investment date"
        data={PLUS_DAYS}
        onIndexChanged={(index) => purchase.set({ plusDay: index + 1 })}
        selectedIndex={day - 1}
        style={styles.wheel}
      />
      <Instalments firstSipDate={getFormattedDate(today)} nextSipDate={next} />
    </>
  );
}

const Soon = () => (
  <View style={styles.soon}>
    <Drawing name="no-sips" width={160} />
    <TextView type={TextType.Headline3}>Coming Soon..!</TextView>
    <TextView color={Color.Text3} style={styles.centred} type={TextType.Body}>
      Stay tuned for the weekly SIPs on Vontra.
    </TextView>
  </View>
);

function Plus({ purchase }: { purchase: Purchase }) {
  const cycle = usePurchaseValue(purchase, () => purchase.choice.plusCycle);
  const choose = (index: number) => {
    const plusCycle = PLUS_CYCLES[index] ?? 'Monthly';
    purchase.set({ plusCycle });
    const extraInfo = { label: `${plusCycle} SIP+`, ...fundFields(purchase) };
    recordEvent({ eventName: EVENT_SELECTOR_CLICKED, extraInfo });
  };
  return (
    <>
      <SipDuration
        onSelected={choose}
        options={PLUS_CYCLES}
        selected={PLUS_CYCLES.indexOf(cycle)}
        style={{ marginBottom: DIMENS.largeMargin }}
      />
      {cycle === 'Monthly' ? <PlusDates purchase={purchase} /> : <Soon />}
    </>
  );
}

/** The choice of the SIP date and the resulting instalments; nothing for a one-time order. */
export function SipDates({ purchase }: { purchase: Purchase }) {
  const type = usePurchaseValue(purchase, () => purchase.choice.type);
  const sipDay = usePurchaseValue(purchase, () => purchase.sipDate());
  if (!isSIP(type)) return null;
  return (
    <View>
      <Divider style={styles.line} />
      {type === InvestmentType.PRIME_SIP_MF ? <Plus purchase={purchase} /> : <MonthlyDates purchase={purchase} />}
      <SipNotes isPractice={isVirtualFolio(purchase.terms)} sipDay={sipDay} />
    </View>
  );
}
