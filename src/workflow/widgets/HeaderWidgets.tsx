import { View } from 'react-native';
import { Color } from '@/names/colors';
import { EVENT_TAB_CLICKED } from '@/names/events';
import { TextType } from '@/names/textTypes';
import { recordPress } from '@/services/analytics';
import { TextView } from '@/ui/kit';
import { headerStyles } from '@/ui/kit/headerStyles';
import { useRemainingInsets } from '@/ui/kit/safeArea';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { TabBar } from '@/ui/widgets/TabBar';
import type { Header } from '../types';
import { Draw, DrawAll, useDrawing, type WidgetProps } from './Draw';

const height = 56;

function Bar({ header }: { header: Header }) {
  const theme = useTheme();
  const { top } = useRemainingInsets();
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
        style={{ flex: 1, marginLeft: left?.length ? DIMENS.largeMargin : DIMENS.margin, marginRight: DIMENS.margin }}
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

export function SimpleHeaderWidget({ component }: WidgetProps<'SimpleHeader'>) {
  return (
    <View>
      <Bar header={component} />
      {component.subHeader && <Draw component={component.subHeader} />}
    </View>
  );
}

export function TabbedHeaderWidget({ component }: WidgetProps<'TabbedHeader'>) {
  const drawing = useDrawing();
  const { tabs } = component;
  const press = (index: number) => {
    const tab = tabs[index];
    if (!tab) return;
    recordPress({ eventName: EVENT_TAB_CLICKED, extraInfo: { label: tab.headText } });
    if (!tab.active) drawing.openTab(tab);
  };
  return (
    <View>
      <Bar header={component} />
      <TabBar
        onPress={press}
        tab={tabs.findIndex(({ active }) => active)}
        titles={tabs.map(({ headText }) => headText)}
      />
    </View>
  );
}
