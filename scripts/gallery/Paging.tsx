import { useState } from 'react';
import { View } from 'react-native';
import { Color } from '@/names/colors';
import { TextType } from '@/names/textTypes';
import { Button, Input, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { useTheme } from '@/ui/theme/ThemeContext';
import { Pager } from '@/ui/widgets/Pager';
import { PageNumber, PagerDots } from '@/ui/widgets/PagerDots';
import { PullToRefresh } from '@/ui/widgets/PullToRefresh';
import { TabPages } from '@/ui/widgets/TabPages';
import { Exhibit } from './Exhibit';
import { useCalls } from './useCalls';

const TABS = ['Shares', 'Mutual funds', 'Land and buildings', 'Gold', 'Others'];

function Leaf({ text }: { text: string }) {
  const theme = useTheme();
  return (
    <View style={{ flex: 1, padding: 16, backgroundColor: theme[Color.BG2] }}>
      <TextView type={TextType.Headline4}>{text}</TextView>
    </View>
  );
}

export function Paging() {
  const { logCall, list } = useCalls();
  const [page, setPage] = useState(1);
  const [inner, setInner] = useState(0);
  const [tab, setTab] = useState(0);
  const [section, setSection] = useState(2);
  return (
    <>
      <Exhibit is="Pager, opened on its second page, with a pager in its third">
        <Pager
          accessibilityLabel="Stories"
          gap={16}
          onPage={(next) => {
            logCall('page')(next);
            setPage(next);
          }}
          page={page}
          style={{ height: 120 }}
        >
          <Leaf text="One" />
          <View style={{ padding: 16 }}>
            <Input holds="text" label="In the second page" />
          </View>
          <Pager
            accessibilityLabel="Chapters"
            onPage={(next) => {
              logCall('inner')(next);
              setInner(next);
            }}
            page={inner}
            style={{ flex: 1 }}
          >
            <Leaf text="Three, first half" />
            <Leaf text="Three, second half" />
          </Pager>
          <Leaf text="Four" />
        </Pager>
        <View style={{ flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 40 }}>
          <PagerDots count={4} page={page} />
          <PageNumber count={4} page={page} />
          <Button label="Last page" mode="text" onPress={() => setPage(3)} />
        </View>
      </Exhibit>
      <Exhibit is="PullToRefresh">
        <ScrollView refreshControl={<PullToRefresh onRefresh={async () => logCall('refresh')('')} />}>
          <Leaf text="Pull here" />
        </ScrollView>
      </Exhibit>
      <Exhibit is="TabPages that fit their page">
        <TabPages
          fitsPage
          onTab={(next) => {
            logCall('tab')(next);
            setTab(next);
          }}
          pages={[
            { title: 'Purchase', content: <TextView style={{ padding: 16 }}>What you pay when you buy</TextView> },
            {
              title: 'Redemption',
              content: <TextView style={{ padding: 16 }}>{'What you pay\nwhen you sell\nand how soon'}</TextView>,
            },
          ]}
          tab={tab}
        />
      </Exhibit>
      <Exhibit is="TabPages with more titles than fit">
        <TabPages
          onTab={setSection}
          pages={TABS.map((title) => ({ title, content: <Leaf text={title} /> }))}
          style={{ height: 120 }}
          tab={section}
        />
      </Exhibit>
      {list}
    </>
  );
}
