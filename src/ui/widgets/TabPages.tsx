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
  /** Distinct titles. */
  pages: readonly TabPage[];
  tab: number;
  /** Told once for each change, by a press or by a swipe, which has then been recorded. Pass it back as `tab`. */
  onTab: (tab: number) => void;
  /** As high as the page on view, for tabs within a page that scrolls. */
  fitsPage?: boolean;
  /** Only the page on view and those beside it exist, so that a swipe never shows an empty one: for heavy pages. */
  keepsNear?: boolean;
  look?: TabLook;
  /** By which reports know the page that holds the tabs. */
  header?: string;
  /** Without it the tabs fill the free room, or fit their page. */
  style?: StyleProp<ViewStyle>;
}

const styles = StyleSheet.create({ all: { flex: 1 } });

/** Tabs with their pages, which can be swiped. A page is built when it is first seen, and then stays. */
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
