import { useWindowDimensions, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED, EVENT_MENU_ITEM_CLICKED } from '@/names/events';
import { recordPress } from '@/services/analytics';
import { Touchable } from '@/ui/kit';
import { useAnchor } from '@/ui/kit/anchored';
import { TapAwayLayer } from '@/ui/kit/TapAwayLayer';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Draw, useDrawing, useExtraInfo, type WidgetProps } from './Draw';

/** An icon that opens a short menu below it. */
export function MenuWidget({ component }: WidgetProps<'Menu'>) {
  const drawing = useDrawing();
  const theme = useTheme();
  const window = useWindowDimensions();
  const extraInfo = useExtraInfo(component);
  const { anchor, place, open, close } = useAnchor();
  const record = (state: 0 | 1) => recordPress({ eventName: EVENT_ICON_CLICKED, extraInfo: { state, ...extraInfo } });
  const dismiss = () => {
    record(0);
    close();
  };
  return (
    <View collapsable={false} ref={anchor}>
      <Touchable
        accessibilityLabel={String(extraInfo.label ?? 'More')}
        aria-expanded={place !== null}
        hitSlop={DIMENS.paddingMedium}
        onPress={() => {
          record(1);
          open();
        }}
      >
        <Draw component={component.menuTrigger} />
      </Touchable>
      {place ? (
        <TapAwayLayer onClose={dismiss}>
          <View
            accessibilityRole="menu"
            style={{
              position: 'absolute',
              top: place.y + place.height,
              right: window.width - place.x - place.width,
              borderRadius: DIMENS.radius8,
              borderWidth: DIMENS.borderWidth,
              borderColor: theme[Color.Border1],
              backgroundColor: theme[Color.BG4],
            }}
          >
            {component.menuOptions.map((option, index) => (
              <Touchable
                accessibilityRole="menuitem"
                key={option.id}
                onPress={() => {
                  close();
                  void drawing.select(option);
                }}
                style={{
                  minHeight: DIMENS.actionableHeight,
                  justifyContent: 'center',
                  paddingHorizontal: DIMENS.padding,
                }}
                trackingData={{ eventName: EVENT_MENU_ITEM_CLICKED, extraInfo: { index, ...extraInfo } }}
              >
                <Draw component={option} />
              </Touchable>
            ))}
          </View>
        </TapAwayLayer>
      ) : null}
    </View>
  );
}
