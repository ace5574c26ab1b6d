import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { TextType } from '@/names/textTypes';
import { getFormattedDate } from '@/services/dates';
import { rupees } from '@/services/rupeeFormat';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';

export const dividendRow = StyleSheet.create({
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
  /** For each unit. */
  value: number | null | undefined;
}

/** One dividend that a fund has paid. */
export const DividendItem = memo(({ date, value }: DividendItemProps) => (
  <View style={dividendRow.row}>
    <TextView style={dividendRow.date} type={TextType.Body}>
      {getFormattedDate(date)}
    </TextView>
    <TextView style={dividendRow.value} type={TextType.Action}>
      {rupees(value)}
    </TextView>
  </View>
));
