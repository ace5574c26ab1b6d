import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Divider, Spinner, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { CaptionedValue } from '@/ui/widgets/CaptionedValue';

const styles = StyleSheet.create({
  dates: { flexDirection: 'row', borderWidth: 1, borderRadius: DIMENS.radius8, paddingVertical: DIMENS.paddingMedium },
  date: { flex: 1, alignItems: 'center' },
  notes: { marginTop: DIMENS.margin },
  note: { flexDirection: 'row', marginTop: DIMENS.smallMargin },
  number: { width: DIMENS.margin20 },
  text: { flex: 1 },
});

const InstalmentDate = ({ caption, date }: { caption: string; date: string }) => (
  <CaptionedValue caption={caption} style={styles.date} value={date || <Spinner />} />
);

interface InstalmentsProps {
  /** Formatted dates. An empty string shows a spinner. */
  firstSipDate: string;
  nextSipDate: string;
  style?: StyleProp<ViewStyle>;
}

/** The dates of the first two instalments of a SIP. */
export function Instalments({ firstSipDate, nextSipDate, style }: InstalmentsProps) {
  const theme = useTheme();
  return (
    <View style={[styles.dates, { borderColor: theme[Color.Border1] }, style]}>
      <InstalmentDate caption="1st SIP date" date={firstSipDate} />
      <Divider isVertical />
      <InstalmentDate caption="Next SIP date" date={nextSipDate} />
    </View>
  );
}

/** Explains what the SIP date means for the NAV, and for the bank debit. Practice money has no bank debit. */
export function SipNotes({ sipDay, isPractice }: { sipDay: number; isPractice?: boolean }) {
  const day = NumberFormatUtils.addNumericSuffix(sipDay);
  const notes = [`Investment NAV to be allocated for ${day} of every month.`];
  if (!isPractice) {
    notes.push(
      `As per the norms, monthly automated payment from your bank account shall be done 2 days before the SIP date of ${day}.`,
    );
  }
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
