import { type ReactNode, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { EVENT_TAB_CLICKED } from '@/names/events';
import { recordEvent } from '@/services/analytics';
import { Pager } from './Pager';
import { TabBar, type TabLook } from './TabBar';

export interface TabPage {
  title: string;
  content: ReactNode;
}

export interface TabPagesProps {
  /** With unique titles. */
  pages: readonly TabPage[];
  tab: number;
  /** Called once for each change by a press or a swipe, which is then already recorded. Pass it back as `tab`. */
  onTab: (tab: number) => void;
  /** Makes the pages as high as the visible one, for tabs on a page that scrolls. */
  fitsPage?: boolean;
  /** Mounts only the visible page and the ones next to it, for heavy pages. */
  keepsNear?: boolean;
  look?: TabLook;
  /** Names the page with the tabs in analytics. */
  header?: string;
  /** By default the tabs fill the free space, or fit their page with `fitsPage`. */
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({ all: { flex: 1 } });

/** Tabs with pages that can also be swiped. A page is mounted when it is first shown, and then stays mounted. */
export function TabPages(props: TabPagesProps) {
  const {
    pages,
    tab,
    onTab,
    fitsPage = false,
    keepsNear = false,
    look,
    header,
    style = fitsPage ? undefined : styles.all,
  } = props;
  const [seen, setSeen] = useState([tab]);
  if (!seen.includes(tab)) setSeen([...seen, tab]);
  const exists = (index: number) => (keepsNear ? Math.abs(index - tab) <= 1 : seen.includes(index));
  const choose = (next: number) => {
    if (next === tab) return;
    recordEvent({ eventName: EVENT_TAB_CLICKED, extraInfo: { label: pages[next]?.title, header } });
    onTab(next);
  };
  return (
    <View style={style}>
      <TabBar {...look} onPress={choose} tab={tab} titles={pages.map(({ title }) => title)} />
      <Pager fitsPage={fitsPage} onPage={choose} page={tab} style={!fitsPage && styles.all}>
        {pages.map(({ title, content }, index) => (
          <View key={title} role="tabpanel" style={!fitsPage && styles.all}>
            {exists(index) ? content : null}
          </View>
        ))}
      </Pager>
    </View>
  );
}
