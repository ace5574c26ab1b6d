import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { NumberFormatUtils } from '@/services/numberFormat';
import { Divider, TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { BottomSheetHeader } from '@/ui/widgets/BottomSheetHeader';
import { KeyValuePairItem } from '@/ui/widgets/KeyValuePairItem';
import type { RedemptionMode } from './exitLoad';
import { exitLoadText, getCurrentNavMessage } from './infoRows';
import { LockInRow, writeQuantity } from './QuantityRow';
import type { RedemptionDetails, RedemptionFigures } from './redemptionEntry';

/** A practice holding has only some of these fields. */
export type HoldingFigures = Partial<NonNullable<RedemptionDetails['transactionalDetails']>>;

interface SheetProps {
  mode: RedemptionMode;
  transactionDetails: HoldingFigures;
  /** Downloads the fund house's statement about locked units. */
  onDownloadDetails?: () => void;
  onClose: () => void;
}

const styles = StyleSheet.create({
  sheet: { padding: DIMENS.padding, gap: DIMENS.margin },
  credit: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.margin },
  creditName: { flex: 1 },
});

/** The quantities that are held, locked, being redeemed and redeemable, in rupees or in units. */
const figuresOf = (details: HoldingFigures, mode: RedemptionMode) =>
  mode === 'amount'
    ? {
        all: details.currentAmount,
        locked: details.lockedAmount ?? 0,
        ongoing: details.ongoingOrderAmount ?? 0,
        redeemable: details.redeemableAmount,
      }
    : {
        all: details.currentUnits,
        locked: details.lockedUnits ?? 0,
        ongoing: details.ongoingOrderUnits ?? 0,
        redeemable: details.redeemableUnits,
      };

const WORDS = {
  amount: {
    title: 'Redeemable amount',
    text: 'As per the fund house, redeemable amount is the maximum value currently available for redemption.',
    all: 'Total value',
    locked: 'Lock-in amount',
    ongoing: 'Ongoing redemption',
    redeemable: 'Redeemable Amount',
  },
  units: {
    title: 'Redeemable units',
    text: 'As per the fund house, redeemable units are the max quantity currently available for redemption.',
    all: 'Total units',
    locked: 'Lock-in units',
    ongoing: 'Ongoing redemption (approx. units)',
    redeemable: 'Redeemable units',
  },
} as const;

/** Explains how the redeemable quantity is calculated. */
export function RedeemableQuantityDetails({ mode, transactionDetails, onDownloadDetails, onClose }: SheetProps) {
  const words = WORDS[mode];
  const { all, locked, ongoing, redeemable } = figuresOf(transactionDetails, mode);
  return (
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={onClose} text={words.title} />
      <TextView color={Color.Text3} type={TextType.Body}>
        {words.text}
      </TextView>
      <Divider />
      <View>
        <KeyValuePairItem keyText={words.all} value={writeQuantity(all, mode)} />
        {locked > 0 ? (
          <LockInRow
            header={words.title}
            name={words.locked}
            onDownload={onDownloadDetails}
            value={writeQuantity(locked, mode)}
          />
        ) : null}
        {ongoing > 0 ? <KeyValuePairItem keyText={words.ongoing} value={writeQuantity(ongoing, mode)} /> : null}
        <KeyValuePairItem keyText={words.redeemable} value={writeQuantity(redeemable, mode)} />
      </View>
    </View>
  );
}

interface BreakUpProps extends SheetProps, RedemptionFigures {
  /** As typed. */
  enteredText: string;
  enteredDetailValid: boolean;
}

const ONGOING = { amount: 'Ongoing redemptipn (approx.)', units: 'Ongoing redemption (approx. units)' };

/** All figures from the holding to the amount that reaches the bank. */
export function TransactionsBreakUp(props: BreakUpProps) {
  const { mode, transactionDetails, enteredText, enteredDetailValid, exitLoad, credit, onDownloadDetails } = props;
  const { currentUnits, currentAmount, currentNavDate } = transactionDetails;
  const { locked, ongoing, redeemable } = figuresOf(transactionDetails, mode);
  const entered = mode === 'amount' ? `₹ ${NumberFormatUtils.formatRupee(enteredText)}` : enteredText;
  return (
    <View style={styles.sheet}>
      <BottomSheetHeader onClose={props.onClose} text="" />
      <View>
        <KeyValuePairItem keyText="Total units" value={writeQuantity(currentUnits, 'units')} />
        <KeyValuePairItem keyText="Total value" value={writeQuantity(currentAmount, 'amount')} />
      </View>
      <View>
        {locked ? (
          <LockInRow
            header="More details"
            name={WORDS[mode].locked}
            onDownload={onDownloadDetails}
            value={writeQuantity(locked, mode)}
          />
        ) : null}
        {ongoing ? <KeyValuePairItem keyText={ONGOING[mode]} value={writeQuantity(ongoing, mode)} /> : null}
        <KeyValuePairItem keyText={WORDS[mode].title} value={writeQuantity(redeemable, mode)} />
        {enteredDetailValid ? (
          <KeyValuePairItem keyText={mode === 'amount' ? 'Amount entered' : 'Units entered'} value={entered} />
        ) : null}
      </View>
      {enteredDetailValid && exitLoad ? (
        <KeyValuePairItem valueColor={Color.Red3} keyText="Exit load" value={exitLoadText(exitLoad)} />
      ) : null}
      {enteredDetailValid ? (
        <View style={styles.credit}>
          <TextView style={styles.creditName} type={TextType.Tag}>
            Amount to get credited (approx.)
          </TextView>
          {/* It is 0 if the value of the units is unknown. */}
          <TextView type={TextType.Headline3}>{writeQuantity(credit || null, 'amount')}</TextView>
        </View>
      ) : null}
      <TextView color={Color.Text3} type={TextType.Tag}>
        {getCurrentNavMessage(currentNavDate)}
      </TextView>
    </View>
  );
}
