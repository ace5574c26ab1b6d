import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { InAppRatingUtils } from '@/app/inAppRating';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useSameFunction } from '@/app/useSameFunction';
import { ShareButton } from '@/funds/ShareButton';
import { linkTo, shareText } from '@/funds/shareLink';
import { Color } from '@/names/colors';
import { Container, Header } from '@/ui/kit';
import { useFollowed } from '@/ui/kit/useFollowed';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { QueryView } from '@/ui/widgets/QueryView';
import { TabPages } from '@/ui/widgets/TabPages';
import { useGetTaxTipsQuery } from '../documents.generated';
import { TaxTipBottomSheet } from './TaxTipBottomSheet';
import { TaxTipTabComponent } from './TaxTipTabComponent';
import type { TipCard, TipTab } from './types';

export interface TaxTipsParams {
  /** The place of the tab shown first. */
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

function Tips({ tabs }: { tabs: readonly TipTab[] }) {
  const navigation = useNavigation();
  const { index = 0 } = useParams<'TAX_TIPS_ROUTE'>();
  // A link may name a tab that is gone.
  const [tab, setTab] = useFollowed(tabs[index] ? index : 0);
  const [card, setCard] = useState<TipCard>();
  const [isOpen, setOpen] = useState(false);
  const show = useSameFunction((pressed: TipCard) => {
    setCard(pressed);
    setOpen(true);
  });
  const title = tabs[tab]?.title;
  return (
    <Container paddingHorizontal={0} paddingVertical={0}>
      <AppStatusBar />
      <Header
        elevated={false}
        onBackPress={navigation.goBack}
        rightViews={<ShareButton onPress={() => share(tab, title)} />}
        showBackbutton
        title="Ways to save tax"
      />
      <View style={styles.tabs}>
        {tabs.length > 0 ? (
          <TabPages
            keepsNear
            look={LOOK}
            onTab={setTab}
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
      <TaxTipBottomSheet card={card} isOpen={isOpen} onClose={() => setOpen(false)} tab={title} />
    </Container>
  );
}

/** What helps to pay less tax; whoever leaves may be asked for a rating. */
export default function TaxTipsScreen() {
  const query = useGetTaxTipsQuery({ fetchPolicy: 'cache-and-network' });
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
    <QueryView failure="page" pick={({ taxTips }) => taxTips} query={query}>
      {(tabs) => <Tips tabs={tabs} />}
    </QueryView>
  );
}
