/*
 * Turns the configured plans into tabbed pages, each with a `TopPlanCard` that loads its own pack.
 * The selected tab is kept here as an index.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { DIMENS } from '@/ui/theme/dimens';
import { TabPages } from '@/ui/widgets/TabPages';
import { type CuratedPlan, TopPlanCard } from './TopPlanCard';

export interface TopPlansCardProps {
  component: { packs?: readonly { title: string; pack: CuratedPlan }[] | null };
}

/** A tab for each plan. If two plans have the same title, only the first is shown. */
export function TopPlansCard({ component }: TopPlansCardProps) {
  const [tab, setTab] = useState(0);
  const packs = component.packs ?? [];
  // A plan stays only if its index is the first with its title: for A, B, A the third finds index
  // 0, not 2, and goes.
  const pages = packs
    .filter(({ title }, index) => packs.findIndex((other) => other.title === title) === index)
    .map(({ title, pack }) => ({
      title,
      content: (
        <View style={{ paddingTop: DIMENS.margin }}>
          <TopPlanCard plan={pack} />
        </View>
      ),
    }));
  return pages.length > 0 ? <TabPages fitsPage onTab={setTab} pages={pages} tab={tab} /> : null;
}
