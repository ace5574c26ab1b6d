import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { useParams } from '@/app/navigation/useNavigation';
import { useStableCallback } from '@/app/useStableCallback';
import { ShareButton } from '@/funds/ShareButton';
import { linkTo, shareText } from '@/funds/shareLink';
import { Color } from '@/names/colors';
import { usePropState } from '@/ui/kit/usePropState';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { QueryView } from '@/ui/widgets/QueryView';
import { TabPages } from '@/ui/widgets/TabPages';
import { useGetTaxTipsQuery } from '../documents.generated';
import { TaxPage } from '../TaxPage';
import { TaxTipBottomSheet } from './TaxTipBottomSheet';
import { TaxTipTabComponent } from './TaxTipTabComponent';
import type { TipCard, TipTab } from './types';

export interface TaxTipsParams {
  /** Position of the tab to open first. */
  index?: number;
  title?: string;
}

const styles = StyleSheet.create({ tabs: { flex: 1 } });

const LOOK = { color: Color.Text4 };

const share = (tab: number, header?: string) =>
  shareText(
    {
      title: 'Save Tax',
      subject: 'Read ways to save tax on the VONTRA APP',
      message: `Hey, Checkout this amazing tax saving tips on the VONTRA App.${linkTo(`taxTips-${tab}`)}`,
    },
    { header },
  );

interface TipsProps {
  tabs: readonly TipTab[];
  tab: number;
  onTab: (tab: number) => void;
}

function Tips({ tabs, tab, onTab }: TipsProps) {
  const [card, setCard] = useState<TipCard>();
  const [isOpen, setOpen] = useState(false);
  const show = useStableCallback((pressed: TipCard) => {
    setCard(pressed);
    setOpen(true);
  });
  return (
    <>
      <View style={styles.tabs}>
        {tabs.length > 0 ? (
          <TabPages
            keepsNear
            look={LOOK}
            onTab={onTab}
            pages={tabs.map((of) => ({
              title: of.title,
              content: of.rows?.length ? <TaxTipTabComponent onPress={show} tab={of} /> : null,
            }))}
            tab={tab}
          />
        ) : (
          <EmptyState drawing="no-holdings" title="No tips at the moment" />
        )}
      </View>
      <TaxTipBottomSheet card={card} isOpen={isOpen} onClose={() => setOpen(false)} tab={tabs[tab]?.title} />
    </>
  );
}

/** Tips for saving tax. When the user leaves, they may be asked to rate the app. */
export default function TaxTipsScreen() {
  const { index = 0 } = useParams<'TAX_TIPS_ROUTE'>();
  const query = useGetTaxTipsQuery({ fetchPolicy: 'cache-and-network' });
  const loadedTabs = query.data?.taxTips;
  // A link may refer to a tab that no longer exists.
  const [tab, setTab] = usePropState(loadedTabs?.[index] ? index : 0);
  useEffect(
    () => () =>
      InAppRatingUtils.showRatingBottomSheet({
        category: InAppRatingUtils.constants.CATEGORIES.ITR,
        page: 'TaxTips',
        triggerPoint: 'Tax tip screen closed',
      }),
    [],
  );
  return (
    <TaxPage
      rightViews={loadedTabs ? <ShareButton onPress={() => share(tab, loadedTabs[tab]?.title)} /> : null}
      title="Ways to save tax"
    >
      <QueryView failure="page" pick={({ taxTips }) => taxTips} query={query}>
        {(tabs) => <Tips onTab={setTab} tab={tab} tabs={tabs} />}
      </QueryView>
    </TaxPage>
  );
}
