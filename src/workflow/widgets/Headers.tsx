import { useEffect, useRef } from 'react';
import { ScrollView, View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TAB_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { TextView, Touchable } from '@/ui/kit';
import { headerStyles } from '@/ui/kit/headerStyles';
import { useFreeInsets } from '@/ui/kit/safeArea';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import type { Header } from '../types';
import { Draw, DrawAll, useDrawing, type WidgetProps } from './Draw';

const height = 56;

function Bar({ header }: { header: Header }) {
  const theme = useTheme();
  const { top } = useFreeInsets();
  const { title, screenTitle, left, right } = header;
  return (
    <View
      style={[
        headerStyles.header,
        { flexDirection: 'row', height: height + top, paddingTop: top, backgroundColor: theme[Color.BG] },
      ]}
    >
      {left?.length ? <View style={{ paddingLeft: DIMENS.padding }}>{DrawAll({ components: left })}</View> : null}
      <TextView
        accessibilityRole="header"
        numberOfLines={2}
        style={{ flex: 1, marginHorizontal: DIMENS.margin }}
        type={TextType.Headline4}
      >
        {screenTitle ?? title}
      </TextView>
      {right?.length ? (
        <View style={[headerStyles.rightViewsContainer, { gap: DIMENS.margin }]}>{DrawAll({ components: right })}</View>
      ) : null}
    </View>
  );
}

export function SimpleHeader({ component }: WidgetProps<'SimpleHeader'>) {
  return (
    <View>
      <Bar header={component} />
      {component.subHeader && <Draw component={component.subHeader} />}
    </View>
  );
}

/** The open tab never lies out of sight, and a part of the one before it shows that there are more. */
function useTabInSight(open: string | undefined) {
  const scroller = useRef<ScrollView>(null);
  const places = useRef(new Map<string | undefined, number>());
  const show = () => {
    const x = places.current.get(open);
    if (x !== undefined) scroller.current?.scrollTo({ x: x - height, animated: false });
  };
  useEffect(show, [open]);
  return {
    scroller,
    place: (tab: string | undefined, x: number) => {
      places.current.set(tab, x);
      if (tab === open) show();
    },
  };
}

export function TabbedHeader({ component }: WidgetProps<'TabbedHeader'>) {
  const drawing = useDrawing();
  const theme = useTheme();
  const open = component.tabs.find(({ active }) => active === true)?.id;
  const showTab = useTabInSight(open);
  return (
    <View style={{ borderBottomWidth: 1, borderBottomColor: theme[Color.Border1] }}>
      <Bar header={component} />
      <ScrollView
        contentContainerStyle={{ flexGrow: 1 }}
        horizontal
        ref={showTab.scroller}
        showsHorizontalScrollIndicator={false}
      >
        <View
          accessibilityRole="tablist"
          style={{ flexDirection: 'row', flexGrow: 1, paddingHorizontal: DIMENS.mediumPadding }}
        >
          {component.tabs.map((tab) => {
            const isActive = tab.active === true;
            return (
              <Touchable
                accessibilityRole="tab"
                aria-selected={isActive}
                key={tab.id}
                onLayout={({ nativeEvent }) => showTab.place(tab.id, nativeEvent.layout.x)}
                onPress={() => {
                  if (!isActive) drawing.openTab(tab);
                }}
                style={{
                  // A few tabs share the width; many are scrolled.
                  flexGrow: 1,
                  minHeight: DIMENS.actionableHeight,
                  alignItems: 'center',
                  justifyContent: 'center',
                  paddingHorizontal: DIMENS.mediumPadding,
                  borderBottomWidth: 2,
                  borderBottomColor: isActive ? theme[Color.Primary] : 'transparent',
                }}
                trackingData={{ eventName: EVENT_TAB_CLICKED, extraInfo: { label: tab.headText } }}
              >
                <TextView color={isActive ? Color.Primary : Color.Text3} type={TextType.Action}>
                  {tab.headText}
                </TextView>
              </Touchable>
            );
          })}
        </View>
      </ScrollView>
    </View>
  );
}
