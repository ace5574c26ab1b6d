import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { Button, Icon, Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Component, TableComponent } from '../types';
import { Draw, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';

/** The cells of a row in the order of the columns. The title of the column is the default for a cell. */
function cellsOf(row: { [column: string]: Component }, { columns }: TableComponent): Component[] {
  return columns.flatMap(({ dataIndex, title }) => {
    const cell = row[dataIndex];
    return cell ? [{ title, ...cell } as Component] : [];
  });
}

export function TableWidget({ component }: WidgetProps<'Table'>) {
  const drawing = useDrawing();
  const theme = useTheme();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { staticData = [], rows = [] } = component;
  // A page may have several such lists. For screen readers, the labels of the buttons name the list.
  const about = extraInfo.header ? `: ${String(extraInfo.header).trim()}` : '';
  const entry = {
    gap: DIMENS.paddingMedium,
    paddingLeft: DIMENS.paddingMedium,
    borderLeftWidth: 2,
    borderLeftColor: theme[Color.Border1],
  };
  return (
    <View style={[{ gap: DIMENS.fieldMargin }, style]}>
      {staticData.map((row) => {
        const cells = cellsOf(row, component);
        return (
          <View key={cells[0]?.id} style={entry}>
            {cells.map((cell) => (
              <Draw component={cell} key={cell.id} />
            ))}
          </View>
        );
      })}
      {rows.map((row, index) => {
        const [first, ...others] = cellsOf(row, component);
        // As the key of the button, it keeps the second tap of a double tap from removing the next row, too.
        const fromEnd = rows.length - index;
        return (
          <View key={first?.id} style={entry}>
            <View style={{ flexDirection: 'row', alignItems: 'flex-end', gap: DIMENS.mediumMargin }}>
              <View style={{ flex: 1 }}>{first && <Draw component={first} />}</View>
              <Touchable
                key={fromEnd}
                accessibilityLabel={`Remove item${rows.length > 1 ? ` ${index + 1}` : ''}${about}`}
                onPress={() => drawing.removeRow(component, index)}
                style={{ height: 44, justifyContent: 'center' }}
                trackingData={{ eventName: EVENT_BUTTON_CLICKED, extraInfo: { label: 'Remove Item', ...extraInfo } }}
              >
                <Icon name="close" />
              </Touchable>
            </View>
            {others.map((cell) => (
              <Draw component={cell} key={cell.id} />
            ))}
          </View>
        );
      })}
      {component.listData ? (
        <Button
          block={false}
          accessibilityLabel={`Add Item${about}`}
          label="Add Item"
          leftIcon="plus"
          mode="text"
          onPress={() => drawing.addRow(component)}
          style={{ margin: 0, alignSelf: 'flex-start' }}
          trackingData={{ extraInfo }}
        />
      ) : null}
    </View>
  );
}
