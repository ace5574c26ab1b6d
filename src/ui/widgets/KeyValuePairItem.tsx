import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import type { TrackingData } from '@/names/tracking';
import { TextView } from '@/ui/kit/TextView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Tooltip } from './Tooltip';

export interface KeyValuePairItemProps {
  keyText?: string;
  value?: string;
  valueColor?: ColorToken;
  /** A press on the key shows `toolTipContent`, if there is any. */
  showTooltip?: boolean;
  toolTipContent?: ReactNode;
  tooltipTrackingData?: TrackingData;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: DIMENS.mediumMargin, marginTop: DIMENS.marginMedium },
  key: { flex: 1 },
  explained: { borderBottomWidth: 1.5, borderStyle: 'dashed' },
  value: { maxWidth: '75%', textAlign: 'right' },
});

/** A label at the left and its value at the right, in one line. */
export function KeyValuePairItem(props: KeyValuePairItemProps) {
  const { keyText, value, valueColor, showTooltip = false, toolTipContent, tooltipTrackingData } = props;
  const theme = useTheme();
  const key = (
    <TextView color={Color.Text3} type={TextType.Tag}>
      {keyText}
    </TextView>
  );
  return (
    <View style={styles.row}>
      <View style={styles.key}>
        {showTooltip && toolTipContent ? (
          <Tooltip content={toolTipContent} isTop trackingData={tooltipTrackingData} width={300}>
            <View style={[styles.explained, { borderColor: theme[Color.Border2] }]}>{key}</View>
          </Tooltip>
        ) : (
          key
        )}
      </View>
      <TextView color={valueColor} style={styles.value} type={TextType.Action}>
        {value}
      </TextView>
    </View>
  );
}
