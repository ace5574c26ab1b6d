import { View } from 'react-native';
import { EVENT_CARD_CLICKED } from '@/names/events';
import { Touchable } from '@/ui/kit';
import { DIMENS } from '@/ui/theme/dimens';
import { Draw, DrawAll, isTappable, useDrawing, useExtraInfo, useStyle, type WidgetProps } from './Draw';
import { LONG_LIST_ROWS, LongList } from './LongList';

/** Enlarges the touch area of an icon without changing the layout. */
const largerTouchArea = { padding: 10, margin: -10 };

/** Components one below the other, or in the cells of a grid. With tap actions it is a button. */
export function ViewWidget({ component }: WidgetProps<'View'>) {
  const drawing = useDrawing();
  const extraInfo = useExtraInfo(component);
  const style = useStyle(component.style);
  const { components, rendererType, cellMargin = 0, elementWidth, trackingData, disabled } = component;
  // A view without components only runs "Render" actions. It must take no space.
  if (components.length === 0 && !component.style) return null;

  const isGrid = rendererType === 'Grid';
  const { gap = DIMENS.mediumMargin } = style;
  const isLong = components.length > LONG_LIST_ROWS && style.flexDirection !== 'row';
  const cells = () =>
    components.map((cell) => (
      <View key={cell.id} style={{ width: elementWidth, marginHorizontal: cellMargin }}>
        <Draw component={cell} />
      </View>
    ));
  const rows = () => (isLong ? <LongList components={components} gap={Number(gap)} /> : DrawAll({ components }));
  const content = isGrid ? cells() : rows();
  const containerStyle = [
    isGrid
      ? { flexDirection: 'row' as const, flexWrap: 'wrap' as const, rowGap: DIMENS.margin }
      : { gap: DIMENS.mediumMargin },
    style,
  ];
  if (!isTappable(component)) return <View style={containerStyle}>{content}</View>;
  return (
    <Touchable
      accessibilityLabel={component.label}
      disabled={disabled}
      hitSlop={DIMENS.mediumMargin}
      onPress={() => void drawing.press(component)}
      style={[containerStyle, component.label ? largerTouchArea : undefined]}
      trackingData={trackingData && { eventName: EVENT_CARD_CLICKED, extraInfo }}
    >
      {content}
    </Touchable>
  );
}
