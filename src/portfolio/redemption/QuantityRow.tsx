import { StyleSheet } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { KeyValuePairItem } from '@/ui/widgets/KeyValuePairItem';
import type { RedemptionMode } from './exitLoad';

const styles = StyleSheet.create({
  centred: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});

/** "₹ 1,36,086.00", or "1842.317"; "--" if it is unknown. */
export function writeQuantity(quantity: number | null | undefined, mode: RedemptionMode): string {
  if (typeof quantity !== 'number') return NO_FIGURE;
  return mode === 'units' ? quantity.toFixed(3) : `₹ ${NumberFormatUtils.formatRupee(quantity.toFixed(2))}`;
}

const LOCK_IN =
  'Every instalment of\u00a0SIP\u00a0and every lumpsum order must complete the\u00a0lock-in period\u00a0before redemption. ';

interface LockInProps {
  name: string;
  value: string;
  /** The name of the surrounding sheet in analytics. */
  header: string;
  onDownload?: () => void;
}

/** The locked quantity. Its name opens an explanation, with a link to the fund house's statement. */
export function LockInRow({ name, value, header, onDownload }: LockInProps) {
  const download = () => {
    recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: 'Download details', header } });
    onDownload?.();
  };
  const reason = (
    <TextView color={Color.ContrastText} style={styles.centred} type={TextType.Tag}>
      {LOCK_IN}
      <TextView
        accessibilityRole="link"
        color={Color.ContrastText}
        onPress={download}
        style={styles.link}
        type={TextType.Tag}
      >
        Download details.
      </TextView>
    </TextView>
  );
  return (
    <KeyValuePairItem
      keyText={name}
      showTooltip
      toolTipContent={reason}
      tooltipTrackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: name, header } }}
      value={value}
    />
  );
}
