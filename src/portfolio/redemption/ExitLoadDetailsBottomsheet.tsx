import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { type ExitLoadSlab, formatDays, freeOfExitLoad, type RedemptionMode, sortSlabs } from './exitLoad';
import { writeQuantity } from './QuantityRow';

export interface ExitLoadDetailsBottomsheetProps {
  mode: RedemptionMode;
  exitLoadData: readonly ExitLoadSlab[] | null | undefined;
  /** In rupees, or in units if `mode` says so. */
  redeemableAmount: number | null | undefined;
  amcName: string | null | undefined;
  onClose: () => void;
}

const NOTES = [
  'The data shown is as per the last captured records. It may change as per fund house rules.',
  'Exit load calculation follows ‘First In, First Out (FIFO)’ rule for investment purchases.',
];

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  row: { flexDirection: 'row' },
  first: { flex: 1.2 },
  other: { flex: 1, textAlign: 'right' },
  box: { padding: DIMENS.paddingMedium, borderRadius: DIMENS.radius8 },
  note: { flexDirection: 'row', gap: DIMENS.mediumMargin },
  noteText: { flex: 1 },
});

/** The non-breaking space keeps a number together with its unit. */
function freeText(free: number, mode: RedemptionMode, isAll: boolean): string {
  if (mode === 'units')
    return `No exit load applicable on ${isAll ? 'your full redeemable ' : ''}${free.toFixed(3)}\u00a0units`;
  const amount = `₹\u00a0${NumberFormatUtils.formatRupee(free.toFixed(2))}`;
  return `No exit load applicable on ${isAll ? 'your full redeemable amount of  ' : ''}${amount}`;
}

const quantityOf = (slab: ExitLoadSlab, mode: RedemptionMode) =>
  writeQuantity(slab[mode], mode) + (mode === 'units' ? ' units' : '');

function Row({ texts, isHead = false }: { texts: readonly [string, string, string]; isHead?: boolean }) {
  return (
    <View style={styles.row}>
      {texts.map((text, column) => (
        <TextView
          color={isHead ? Color.Text1 : Color.Text3}
          key={text}
          style={column === 0 ? styles.first : styles.other}
          type={isHead ? TextType.Action : TextType.Body}
        >
          {text}
        </TextView>
      ))}
    </View>
  );
}

interface SlabsProps extends Pick<ExitLoadDetailsBottomsheetProps, 'mode'> {
  slabs: readonly ExitLoadSlab[];
  redeemableAmount: number;
}

function Slabs({ slabs, mode, redeemableAmount }: SlabsProps) {
  const theme = useTheme();
  const free = freeOfExitLoad(slabs, mode, redeemableAmount);
  const isAllFree = free >= redeemableAmount;
  const box = (
    <View style={[styles.box, { backgroundColor: theme[Color.SuccessBG] }]}>
      <TextView color={Color.Green3} type={TextType.Action}>
        {freeText(free, mode, isAllFree)}
      </TextView>
    </View>
  );
  return (
    <>
      {isAllFree ? (
        box
      ) : (
        <>
          <Divider />
          <Row isHead texts={['Redeemed under', 'Applicable on', 'Exit load']} />
          {sortSlabs(slabs)
            .filter(({ value }) => value !== 0)
            .map((slab) => (
              <Row
                key={slab.lowBreakPoint}
                texts={[formatDays(slab.highBreakPoint ?? 0), quantityOf(slab, mode), `${slab.value ?? NO_FIGURE} %`]}
              />
            ))}
          {free > 0 ? box : <Divider />}
        </>
      )}
      {NOTES.map((note) => (
        <View key={note} style={styles.note}>
          <TextView color={Color.Text3} type={TextType.Body}>
            •
          </TextView>
          <TextView color={Color.Text3} style={styles.noteText} type={TextType.Body}>
            {note}
          </TextView>
        </View>
      ))}
    </>
  );
}

/** The content of a sheet about the fee for early redemption. The caller provides the sheet. */
export function ExitLoadDetailsBottomsheet(props: ExitLoadDetailsBottomsheetProps) {
  const { exitLoadData, amcName, onClose, mode, redeemableAmount } = props;
  const theme = useTheme();
  return (
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={onClose} text="Exit Load" />
      <TextView color={Color.Text3} type={TextType.Body}>
        Fee charged by the fund house for redeeming before a specific time
      </TextView>
      {exitLoadData?.length ? (
        // If it is unknown how much can be redeemed, nobody can say that all of it is free.
        <Slabs mode={mode} redeemableAmount={redeemableAmount ?? Number.POSITIVE_INFINITY} slabs={exitLoadData} />
      ) : (
        <View style={[styles.box, { backgroundColor: theme[Color.Border1] }]}>
          <TextView color={Color.Text3} type={TextType.Action}>
            {`We are waiting for the exit load data for this fund from ${NumberFormatUtils.titleCaseString(amcName) || 'the fund house'}. It shall be updated as soon as we receive`}
          </TextView>
        </View>
      )}
    </View>
  );
}
