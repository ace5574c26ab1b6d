import { StyleSheet, View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { TextView } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { BlockProps } from '../types';

const TITLE_SHARE = 3;
const VALUE_SHARE = 4;

const styles = StyleSheet.create({
  table: { borderWidth: 1, borderRadius: DIMENS.radius8, overflow: 'hidden' },
  row: { flexDirection: 'row' },
  cell: { padding: DIMENS.mediumPadding },
});

interface Row {
  cells: readonly (string | null)[];
  isHead?: boolean;
}

/** A table. If its rows have titles, these are the first column, which is narrower. */
export function Table({ component: { table } }: BlockProps) {
  const theme = useTheme();
  if (!table) return null;
  const titles = table.tableTitle;
  const borderColor = theme[Color.Border1];
  const rows: Row[] = [
    { cells: table.tableHead ?? [], isHead: true },
    ...(table.data ?? []).map((values, rowIndex) => ({
      cells: [...(titles ? [titles[rowIndex] ?? ''] : []), ...(values ?? [])],
    })),
  ];
  return (
    <View style={[styles.table, { borderColor }]}>
      {rows.map(({ cells, isHead }, rowIndex) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: rows have no id
          key={rowIndex}
          style={[
            styles.row,
            { borderColor, borderTopWidth: rowIndex > 0 ? 1 : 0 },
            isHead && { backgroundColor: theme[Color.BG2] },
          ]}
        >
          {cells.map((text, column) => {
            const isTitle = Boolean(titles) && column === 0;
            const flex = isTitle ? TITLE_SHARE : VALUE_SHARE;
            return (
              // biome-ignore lint/suspicious/noArrayIndexKey: cells have no id
              <View key={column} style={[styles.cell, { flex, borderColor, borderLeftWidth: column > 0 ? 1 : 0 }]}>
                <TextView type={isHead || isTitle ? TextType.Tag : TextType.Tag3}>{text}</TextView>
              </View>
            );
          })}
        </View>
      ))}
    </View>
  );
}
