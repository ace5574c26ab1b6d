import { type ReactNode, useCallback, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import type { DateValue } from '@/services/dates';
import { Button, Header, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { FundCard02, type FundCard02Props } from '@/ui/widgets/FundCard02';
import { HeaderLink } from '@/ui/widgets/HeaderLink';
import { Page } from '@/ui/widgets/Page';
import { Waiting } from '@/ui/widgets/QueryView';
import { AmountOrUnits, AmountWaiting } from './AmountOrUnits';
import { InvestmentInfoGrid } from './InvestmentInfoItem';
import { getCurrentNavMessage, type InvestmentInfo, type RedemptionComponent } from './infoRows';
import type { RedemptionEntry } from './useRedemptionEntry';

const FAQ = {
  categoryId: 'FAQ_REDEEM',
  sectionId: 'FAQ_SEC_MF',
  category: 'Redemption/Refund',
  shouldFetchQuestions: true,
};

const styles = StyleSheet.create({
  scroll: { flexGrow: 1 },
  fund: { paddingHorizontal: DIMENS.padding },
  band: { height: 10 },
  facts: { flex: 1, padding: DIMENS.padding, paddingTop: DIMENS.largePadding, gap: DIMENS.largeMargin },
  notice: { marginTop: 'auto' },
  button: { margin: 0 },
});

const recordText = (label: string) => recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo: { label } });

function Help() {
  const { navigate } = useNavigation();
  const open = () => {
    Keyboard.dismiss();
    navigate(RouteNames.FAQ_ROUTE, FAQ);
    recordText('Help');
  };
  return <HeaderLink label="Help" onPress={open} />;
}

function RedemptionHeader() {
  const { goBack } = useNavigation();
  return <Header elevated={false} onBackPress={goBack} rightViews={<Help />} showBackbutton title="Redeem" />;
}

/** Shown until the server has answered what can be sold. */
export const RedemptionWaiting = ({
  productId,
  fundPreview,
  folio,
}: Pick<RedemptionPageProps, 'productId' | 'fundPreview' | 'folio'>) => (
  <Page>
    <RedemptionHeader />
    <View style={styles.fund}>
      <FundCard02 folio={folio} id={productId} known={fundPreview} />
    </View>
    <Waiting>
      <AmountWaiting />
    </Waiting>
  </Page>
);

/** The fact that is being explained. It is kept while its sheet closes. */
export function useExplained() {
  const [component, setComponent] = useState<RedemptionComponent>();
  const [isExplaining, setExplaining] = useState(false);
  const explain = useCallback((wanted: RedemptionComponent) => {
    Keyboard.dismiss();
    setComponent(wanted);
    setExplaining(true);
  }, []);
  const close = useCallback(() => setExplaining(false), []);
  return { component, isExplaining, explain, close };
}

interface RedemptionPageProps {
  productId: string;
  /** Name and logo from the previous screen. */
  fundPreview: FundCard02Props['known'];
  /** Set if the user holds the fund in another folio as well. */
  folio: string | undefined;
  /** Whether a press on the fund opens its page. */
  isFundClickable?: boolean;
  entry: RedemptionEntry;
  nav: number | null | undefined;
  navDate?: DateValue;
  infos: readonly InvestmentInfo[];
  onMore: (component: RedemptionComponent) => void;
  onSubmit: () => void;
  /** The sheets of the page. */
  children: ReactNode;
}

/** Asks how much of a fund is to be sold, and shows the facts around it. */
export function RedemptionPage(props: RedemptionPageProps) {
  const { productId, fundPreview, folio, isFundClickable, entry, nav, navDate, infos, onMore, onSubmit, children } =
    props;
  const theme = useTheme();
  return (
    <Page>
      <RedemptionHeader />
      <ScrollView contentContainerStyle={styles.scroll} showsVerticalScrollIndicator={false}>
        <View style={styles.fund}>
          <FundCard02 clickable={isFundClickable} folio={folio} id={productId} known={fundPreview} />
        </View>
        <AmountOrUnits entry={entry} nav={nav} />
        <View style={[styles.band, { backgroundColor: theme[Color.Border1] }]} />
        <View style={styles.facts}>
          <InvestmentInfoGrid infos={infos} onMore={onMore} />
          <TextView
            accessibilityRole="button"
            color={Color.Primary}
            onPress={() => {
              recordText('More details');
              onMore('moreDetails');
            }}
            type={TextType.Action}
          >
            More details
          </TextView>
          <TextView color={Color.Text3} style={styles.notice} type={TextType.Tag}>
            {getCurrentNavMessage(navDate)}
          </TextView>
        </View>
      </ScrollView>
      <FootBar>
        <Button
          disabled={!entry.isValid}
          label={entry.isAll ? 'Redeem all' : 'Redeem'}
          onPress={onSubmit}
          style={styles.button}
          trackCTAStatus
        />
      </FootBar>
      {children}
    </Page>
  );
}
