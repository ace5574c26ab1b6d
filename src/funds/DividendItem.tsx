import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Color, type ColorToken } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: DIMENS.actionableHeight,
    paddingHorizontal: DIMENS.margin,
  },
  date: { flex: 7 },
  value: { flex: 3, textAlign: 'right' },
});

export interface DividendItemProps {
  date: string | null | undefined;
  /** In rupees for each unit. */
  value: number | null | undefined;
}

/** The column headings of a list of dividends. */
export function DividendHead({ ground }: { ground: ColorToken }) {
  const theme = useTheme();
  return (
    <View style={[styles.row, { backgroundColor: theme[ground] }]}>
      <TextView color={Color.Text3} style={styles.date} type={TextType.Tag}>
        Dividend Date
      </TextView>
      <TextView color={Color.Text3} style={styles.value} type={TextType.Tag}>
        Dividend
      </TextView>
    </View>
  );
}

/** One dividend that a fund has paid. */
export const DividendItem = memo(({ date, value }: DividendItemProps) => (
  <View style={styles.row}>
    <TextView style={styles.date} type={TextType.Body}>
      {getFormattedDate(date)}
    </TextView>
    <TextView style={styles.value} type={TextType.Action}>
      {rupees(value)}
    </TextView>
  </View>
));
