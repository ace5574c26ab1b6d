import { useEffect } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_SELECTOR_CLICKED, EVENT_SIP_DATE_SELECTED } from '@/names/events';
import { InvestmentType } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { getFormattedDate, getReadableDate } from '@/services/dates';
import { isSIP } from '@/services/fundUtils';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Divider, TextView, WheelPicker } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { useGetNextSipDateQuery } from './documents.generated';
import { FundInvestScreenUtils } from './FundInvestScreenUtils';
import { NumericSelector } from './NumericSelector';
import { fundFields, PLUS_CYCLES, type Purchase, useFact } from './purchase';
import { SipDuration } from './SipDuration';

const PLUS_DAYS = Array.from({ length: 28 }, (_, index) => String(index + 1));

const styles = StyleSheet.create({
  line: { marginBottom: DIMENS.largeMargin },
  centred: { textAlign: 'center' },
  dates: { flexDirection: 'row', borderWidth: 1, borderRadius: DIMENS.radius8, paddingVertical: DIMENS.paddingMedium },
  date: { flex: 1, alignItems: 'center' },
  wheel: { alignSelf: 'center', marginVertical: DIMENS.margin },
  soon: { alignItems: 'center', marginTop: DIMENS.margin },
  notes: { marginTop: DIMENS.margin },
  note: { flexDirection: 'row', marginTop: DIMENS.smallMargin },
  number: { width: DIMENS.margin20 },
  text: { flex: 1 },
});

const Heading = () => (
  <TextView style={styles.centred} type={TextType.Subtitle2}>
    Choose monthly investment date
  </TextView>
);

function InstalmentDate({ caption, date }: { caption: string; date: string }) {
  return (
    <View style={styles.date}>
      <TextView color={Color.Text3} type={TextType.Tag}>
        {caption}
      </TextView>
      {date ? <TextView type={TextType.Action}>{date}</TextView> : <ActivityIndicator size="small" />}
    </View>
  );
}

function Instalments({ firstSipDate, nextSipDate }: { firstSipDate: string; nextSipDate: string }) {
  const theme = useTheme();
  return (
    <View style={[styles.dates, { borderColor: theme[Color.Border1] }]}>
      <InstalmentDate caption="1st SIP date" date={firstSipDate} />
      <Divider isVertical />
      <InstalmentDate caption="Next SIP date" date={nextSipDate} />
    </View>
  );
}

function MonthlyDates({ purchase }: { purchase: Purchase }) {
  const day = useFact(purchase, () => purchase.choice.sipDay);
  return (
    <>
      <Heading />
      <NumericSelector
        onOptionSelected={(index) => purchase.set({ sipDay: purchase.days[index] })}
        options={purchase.days}
        selectedIndex={purchase.days.indexOf(day)}
      />
      <Instalments {...FundInvestScreenUtils.getSipDateLabels(day)} />
    </>
  );
}

/** The server knows when the next SIP+ instalment can be taken. */
function PlusDates({ purchase }: { purchase: Purchase }) {
  const day = useFact(purchase, () => purchase.choice.plusDay);
  const today = Date.now();
  const { data, loading } = useGetNextSipDateQuery({
    variables: { day: String(day), productId: String(purchase.terms.productId), sipStartDate: getReadableDate(today) },
    fetchPolicy: 'network-only',
  });
  useEffect(() => {
    const extraInfo = { label: String(day), ...fundFields(purchase) };
    recordEvent({ eventName: EVENT_SIP_DATE_SELECTED, extraInfo });
  }, [day, purchase]);
  const next = loading ? '' : getFormattedDate(Number(data?.nextSipDate?.nextDate));
  return (
    <>
      <Heading />
      <WheelPicker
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
  const cycle = useFact(purchase, () => purchase.choice.plusCycle);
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

function Notes({ purchase }: { purchase: Purchase }) {
  const day = NumberFormatUtils.addNumericSuffix(useFact(purchase, () => purchase.sipDate()));
  const notes = [
    `Investment NAV to be allocated for ${day} of every month.`,
    `As per the norms, monthly automated payment from your bank account shall be done 2 days before the SIP date of ${day}.`,
  ];
  return (
    <View style={styles.notes}>
      <TextView type={TextType.Action}>Note:</TextView>
      {notes.map((note, index) => (
        <View key={note} style={styles.note}>
          <TextView color={Color.Text2} style={styles.number} type={TextType.Body}>
            {`${index + 1}.`}
          </TextView>
          <TextView color={Color.Text2} style={styles.text} type={TextType.Body}>
            {note}
          </TextView>
        </View>
      ))}
    </View>
  );
}

/** When the money leaves the account; nothing for a one-time order. */
export function SipDates({ purchase }: { purchase: Purchase }) {
  const type = useFact(purchase, () => purchase.choice.type);
  if (!isSIP(type)) return null;
  return (
    <View>
      <Divider style={styles.line} />
      {type === InvestmentType.PRIME_SIP_MF ? <Plus purchase={purchase} /> : <MonthlyDates purchase={purchase} />}
      <Notes purchase={purchase} />
    </View>
  );
}
