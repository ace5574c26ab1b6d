import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { NumberFormatUtils } from '@/services/numberFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Tooltip } from '@/ui/widgets/Tooltip';
import type { RedemptionMode } from './exitLoad';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: DIMENS.margin,
    minHeight: 32,
  },
  name: { flexShrink: 1 },
  explained: { borderBottomWidth: 1, borderStyle: 'dotted' },
  centred: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});

/** "₹ 1,36,086.00", or "1842.317". */
export const writeQuantity = (quantity: number | null | undefined, mode: RedemptionMode): string =>
  mode === 'units' ? (quantity ?? 0).toFixed(3) : `₹ ${NumberFormatUtils.formatRupee((quantity ?? 0).toFixed(2))}`;

interface Props {
  name: string;
  value: string;
  color?: ColorToken;
}

export function QuantityRow({ name, value, color }: Props) {
  return (
    <View style={styles.row}>
      <TextView color={Color.Text2} style={styles.name} type={TextType.Tag}>
        {name}
      </TextView>
      <TextView color={color} type={TextType.Action}>
        {value}
      </TextView>
    </View>
  );
}

const LOCK_IN =
  'Every instalment of\u00a0SIP\u00a0and every lumpsum order must complete the\u00a0lock-in period\u00a0before redemption. ';

interface LockInProps extends Omit<Props, 'color'> {
  /** The sheet that it stands in, for reports. */
  header: string;
  onDownload?: () => void;
}

/** What is locked in; its name opens the reason, and the way to the fund house's statement. */
export function LockInRow({ name, value, header, onDownload }: LockInProps) {
  const theme = useTheme();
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
    <View style={styles.row}>
      <Tooltip
        content={reason}
        isTop
        trackingData={{ eventName: EVENT_TEXT_CLICKED, extraInfo: { label: name, header } }}
        width={300}
      >
        <View style={[styles.explained, { borderColor: theme[Color.Text3] }]}>
          <TextView color={Color.Text2} type={TextType.Tag}>
            {name}
          </TextView>
        </View>
      </Tooltip>
      <TextView type={TextType.Action}>{value}</TextView>
    </View>
  );
}
