import { type ReactElement, type ReactNode, useCallback, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { withFolio, withKind, withSum } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_ICON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { InvestmentType, PendingActions } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { usePendingActions } from '@/portfolio/usePendingActions';
import { distinctFolio } from '@/services/folios';
import { Header, Icon, TextView, Touchable } from '@/ui/kit';
import { useJustChanged } from '@/ui/kit/useJustChanged';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { ItemPlaceholder } from '@/ui/widgets/ItemPlaceholder';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { useGetSipOrdersV2Query } from './documents.generated';
import { MandateCard } from './MandateCard';
import { SipFilterSheet, SipInfoSheet } from './MySipsSheets';
import { SipCard } from './SipCard';
import { type ShownFund, SipFund } from './SipFund';
import {
  getSipLabel,
  getSips,
  getSipsOfFund,
  getUpcomingSips,
  type ListedSip,
  SIP_FILTER_LABELS,
  type SipFilter,
  type SipRouteParams,
  sipKey,
} from './sipRules';
import { UpcomingSips } from './UpcomingSips';
import { useSipOperation } from './useSipOperation';

export interface PortfolioDashboardMySipsParams {
  /** The SIPs of one fund. Without them, all SIPs are listed. */
  sipsInfo?: readonly SipRouteParams[];
  productInfo?: ShownFund;
  /** The user wants to switch one of them to the direct plan. */
  showSIPSwitch?: boolean;
}

/** The same list at each render, since `useSipFilter` compares them. */
const NO_SIPS: readonly ListedSip[] = [];

const OF_THIS_FUND = 'SIPs for this fund';

const styles = StyleSheet.create({
  list: { padding: DIMENS.padding, gap: DIMENS.marginMedium },
  head: { gap: DIMENS.largeMargin },
  section: { gap: DIMENS.margin },
  none: { borderRadius: DIMENS.radius20 },
  title: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    minHeight: 32,
    gap: DIMENS.smallMargin,
  },
});

interface ListProps {
  sips: readonly ListedSip[];
}

interface CardsProps extends ListProps {
  shown: readonly ListedSip[];
  /** The name of the list in analytics. */
  header: string;
  head: ReactNode;
  empty?: ReactElement;
}

function Cards({ sips, shown, header, head, empty }: CardsProps) {
  const navigation = useNavigation();
  const { showSIPSwitch } = useParams<'PORTFOLIO_DASHBOARD_MY_SIPS'>();
  const { operate, operated } = useSipOperation();
  /** After a change of the list, another SIP may be under the user's finger. */
  const hasMoved = useJustChanged(shown.map((sip) => sipKey(sip) + sip.sipStatus).join());
  const open = useCallback(
    ({ sipExternalId, productId, folioNumber }: ListedSip) =>
      navigation.push(RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS, {
        sipExternalId,
        productId,
        folioNumber,
      }),
    [navigation],
  );
  const resume = (sip: ListedSip) =>
    void operate({ ...sip, productName: withFolio(sip.productName, distinctFolio(sip, sips)) }, 'resume');
  const change = ({ sipExternalId, productId, folioNumber }: ListedSip) =>
    navigation.push(RouteNames.SIP_SWITCH_ROUTE, { sipExternalId, productId, folioNumber });
  return (
    <FlatList
      contentContainerStyle={styles.list}
      data={shown}
      keyExtractor={sipKey}
      ListEmptyComponent={empty}
      ListHeaderComponent={<View style={styles.head}>{head}</View>}
      renderItem={({ item }) => (
        <SipCard
          folio={distinctFolio(item, sips)}
          header={header}
          isHeld={operated !== undefined || hasMoved}
          isResuming={operated === sipKey(item)}
          onPress={open}
          onResume={resume}
          onSwitch={showSIPSwitch ? change : undefined}
          sip={item}
        />
      )}
      showsVerticalScrollIndicator={false}
    />
  );
}

function SipsOfFund({ sips }: ListProps) {
  const navigation = useNavigation();
  const { sipsInfo = [], productInfo } = useParams<'PORTFOLIO_DASHBOARD_MY_SIPS'>();
  const shown = getSipsOfFund(sips, sipsInfo);
  // The fund that the user came from may have been merged into another one.
  const hasStayed = shown.length === 0 || shown.some(({ productId }) => productId === String(productInfo?.productId));
  const fund = productInfo && (hasStayed ? productInfo : shown[0]);
  const head = (
    <>
      {fund ? <SipFund {...fund} onPress={(id) => navigateToFundPage(navigation, id)} /> : null}
      <TextView type={TextType.Headline4}>{OF_THIS_FUND}</TextView>
    </>
  );
  return <Cards head={head} header={OF_THIS_FUND} shown={shown} sips={sips} />;
}

/** The selected status. It changes to "ALL" if newer data contain no SIP with this status. */
function useSipFilter(sips: readonly ListedSip[]) {
  const [filter, setFilter] = useState<SipFilter>('ACTIVE');
  const [seen, setSeen] = useState<readonly ListedSip[]>();
  if (seen !== sips) {
    setSeen(sips);
    if (getSips(sips, filter).length === 0) setFilter('ALL');
  }
  return [filter, setFilter] as const;
}

function AllSips({ sips }: ListProps) {
  const theme = useTheme();
  const { navigate } = useNavigation();
  const { isPending } = usePendingActions();
  const [filter, setFilter] = useSipFilter(sips);
  const [isFiltering, setFiltering] = useState(false);
  const upcoming = getUpcomingSips(sips);
  const pay = (sip: ListedSip) => {
    const name = withKind(sip.productName, InvestmentType.SIP_MF);
    navigate(RouteNames.WEB_SCREEN, {
      title: 'Complete Payment',
      uri: sip.paymentLink ?? '',
      paying: sip.sipExternalId
        ? {
            name: withSum(withFolio(name, distinctFolio(sip, sips)), sip.sipAmount) ?? 'Your SIP',
            of: 'sip',
            id: sip.sipExternalId,
            productId: sip.productId ?? undefined,
            lastPaid: sip.lastPaidDate,
          }
        : undefined,
    });
  };
  const head = (
    <>
      {isPending(PendingActions.MANDATE_DIRECT) ? <MandateCard /> : null}
      {upcoming.length > 0 ? (
        <View style={styles.section}>
          <TextView type={TextType.Headline4}>Upcoming SIPs</TextView>
          <UpcomingSips onPay={pay} sips={upcoming} />
        </View>
      ) : null}
      <Touchable hitSlop={8} onPress={() => setFiltering(true)} style={styles.title}>
        <TextView type={TextType.Headline4}>{getSipLabel(sips, filter)}</TextView>
        <Icon name="chevron-down" type="highlight" />
      </Touchable>
    </>
  );
  const empty = (
    <View style={[styles.none, { backgroundColor: theme[Color.BG27] }]}>
      <EmptyState
        action={{ label: 'Invest now', onPress: () => navigate(RouteNames.TOP_PERFORMING_FUNDS_SCREEN) }}
        drawing="no-sips"
        title={`Seems like you don’t have any ${filter === 'ACTIVE' ? 'Active ' : ''}SIPs`}
      />
    </View>
  );
  return (
    <>
      <Cards empty={empty} head={head} header={SIP_FILTER_LABELS[filter]} shown={getSips(sips, filter)} sips={sips} />
      <SipFilterSheet
        chosen={filter}
        isOffered={(one) => one === 'ALL' || one === 'ACTIVE' || getSips(sips, one).length > 0}
        onChoose={(next) => {
          setFilter(next);
          setFiltering(false);
        }}
        onClose={() => setFiltering(false)}
        open={isFiltering}
      />
    </>
  );
}

const Waiting = () => (
  <View style={styles.list}>
    <View style={styles.title}>
      <Placeholder style={{ width: 128 }} />
    </View>
    {[0, 1, 2, 3].map((place) => (
      <ItemPlaceholder facts={2} factsHeight={44} isUnparted key={place} />
    ))}
  </View>
);

/** All SIPs of the user, or those of one fund. */
export default function PortfolioDashboardMySIPsScreen() {
  const { goBack } = useNavigation();
  const { sipsInfo = [] } = useParams<'PORTFOLIO_DASHBOARD_MY_SIPS'>();
  const [isExplaining, setExplaining] = useState(false);
  const query = useGetSipOrdersV2Query({ fetchPolicy: 'cache-and-network' });
  const List = sipsInfo.length > 0 ? SipsOfFund : AllSips;
  return (
    <Page>
      <Header
        elevated={false}
        onBackPress={goBack}
        rightViews={
          <Touchable
            accessibilityLabel="About SIPs"
            hitSlop={12}
            onPress={() => setExplaining(true)}
            trackingData={{ eventName: EVENT_ICON_CLICKED, extraInfo: { label: 'SIP Details' } }}
          >
            <Icon color={Color.CtaText2} name="information-outline" />
          </Touchable>
        }
        showBackbutton
        title="My SIPs"
      />
      <QueryView
        pick={({ sipOrdersV2 }) => sipOrdersV2 && (sipOrdersV2.sips ?? NO_SIPS)}
        query={query}
        waiting={<Waiting />}
      >
        {(sips) => <List sips={sips} />}
      </QueryView>
      <SipInfoSheet onClose={() => setExplaining(false)} open={isExplaining} />
    </Page>
  );
}
