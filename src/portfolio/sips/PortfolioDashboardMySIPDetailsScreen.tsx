import { useApolloClient } from '@apollo/client/react';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { navigateToFundPage } from '@/app/destinations/openers';
import { withFolio, withKind, withSum } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useConfirmSheet } from '@/app/useConfirmSheet';
import { EVENT_BUTTON_CLICKED, EVENT_SCREEN_DETAILS, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { InvestmentType, SipStatus, UseCase } from '@/names/schemaEnums';
import { recordEvent } from '@/services/analytics';
import { Button, Header } from '@/ui/kit';
import { PressGuard } from '@/ui/kit/PressGuard';
import { ScrollView } from '@/ui/kit/ScrollView';
import { SlowNote } from '@/ui/kit/SlowNote';
import { DIMENS } from '@/ui/theme/dimens';
import { ErrorLoading } from '@/ui/widgets/ErrorLoading';
import { FootBar } from '@/ui/widgets/FootBar';
import { OnItsWaySheet } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { Placeholder } from '@/ui/widgets/Placeholder';
import { QueryView } from '@/ui/widgets/QueryView';
import { QuoteCard } from '@/ui/widgets/QuoteCard';
import { MergerNoticeCard, MergerNoticeSheet } from '../MergerNotice';
import { useBuyFund } from '../useBuyFund';
import { useDistinctFolio } from '../useDistinctFolio';
import { GetSipOrdersV2Document, type GetSipOrdersV2Query, useGetSipOrderV2DetailsQuery } from './documents.generated';
import { PauseSipSheet } from './PauseSipSheet';
import { SipFund, SipFundWaiting } from './SipFund';
import { SipSchedule, SipScheduleWaiting } from './SipSchedule';
import { SipWorth } from './SipWorth';
import {
  fromList,
  getCtasInfo,
  getNamedSips,
  type ListedSip,
  type SipCta,
  type SipDetails,
  type SipRouteParams,
} from './sipRules';
import { useSipOperation } from './useSipOperation';

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.largeMargin },
  buttons: { flexDirection: 'row', gap: DIMENS.marginMedium },
  half: { flex: 1 },
  button: { margin: 0 },
  waitingButton: { flex: 1, height: DIMENS.buttonHeight },
});

const getTags = ({ category, purchaseMode, subCategory }: SipDetails) => {
  const plan = purchaseMode && (purchaseMode === UseCase.DIRECT ? 'Direct' : 'Regular');
  return [category, plan, subCategory].filter((tag) => !!tag) as string[];
};

/** Sends one analytics event for each visit. */
function useRecordedVisit(sip: SipDetails, isLoaded: boolean) {
  useEffect(() => {
    if (!isLoaded) return;
    const extraInfo = {
      label: 'SIPDetails',
      fundId: sip.productId,
      fundName: sip.productName,
      folioNumber: sip.folioNumber,
      investmentDetails: {
        currentValue: sip.currentAmount,
        investedValue: sip.investedAmount,
        overAllReturns: sip.returnValue,
        sipAmount: sip.sipAmount,
        lastPaid: sip.lastPaid,
        nextDue: sip.nextSipInstalmentDate,
      },
      status: sip.status,
    };
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo });
  }, [isLoaded]);
}

/** The placeholder for a SIP that is in no cached list, for example after opening a link. */
const SipWaiting = ({ folioNumber }: SipRouteParams) => (
  <View style={styles.content}>
    <SipFundWaiting />
    <SipScheduleWaiting folioNumber={folioNumber} />
    <SipWorth isLoaded={false} />
  </View>
);

interface SipPageProps {
  /** Until the query has answered, this contains only what the list of SIPs knows. */
  sip: SipDetails;
  query: ReturnType<typeof useGetSipOrderV2DetailsQuery>;
}

function SipPage({ sip, query }: SipPageProps) {
  const navigation = useNavigation();
  const params = useParams<'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS'>();
  const { sipExternalId, folioNumber } = params;
  // The SIP's own fund id is more reliable than that of the route, whose fund may have been merged into another one.
  const productId = sip.productId ?? params.productId ?? '';
  const { isLoading, buy } = useBuyFund(String(productId));
  const { stage, operate } = useSipOperation();
  // Closes if the SIP was paused elsewhere.
  const [isPausing, setPausing] = useConfirmSheet(sip.status === SipStatus.ACTIVE);
  const [isMergerOpen, setMergerOpen] = useState(false);
  const isLoaded = Boolean(query.data?.sipOrdersV2Details);
  const quote = query.data?.getRandomQuotes;
  useRecordedVisit(sip, isLoaded);
  const { productName, sipAmount, orderItemId, primeSip, pauseEffectiveDate } = sip;
  const merger = (sip.mergedFund && sip.mergerInfo) || undefined;
  const folio = useDistinctFolio({ productId, folioNumber });
  const sent = { ...params, orderItemId, sipAmount, productName: withFolio(productName, folio) };

  const openFund = () => navigateToFundPage(navigation, String(productId));
  const openSwitch = () =>
    navigation.navigate(RouteNames.SIP_SWITCH_STATUS_ROUTE, { sipExternalId, productId, folioNumber });
  /** Regular plans can't be bought in this app. The fund's page says what can. */
  const invest = (type?: InvestmentType) =>
    sip.purchaseMode === UseCase.DIRECT ? void buy(sip.sipAmount ?? 0, type) : openFund();
  const record = (label: string) => {
    const effective = { effectivePauseDate: pauseEffectiveDate, effectiveCancelDate: pauseEffectiveDate };
    const extraInfo = { label, productName, productId, folioNumber, ...effective, primeSip };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
  };
  const actions = {
    'invest-more': () => invest(),
    'pause-sip': () => setPausing(true),
    'resume-sip': () => void operate(sent, 'resume'),
    'start-new-sip': () => invest(primeSip ? InvestmentType.PRIME_SIP_MF : InvestmentType.SIP_MF),
    'invest-lumpsum': () => invest(InvestmentType.LUMPSUM_MF),
    'check-switch-status': openSwitch,
  };
  const press = ({ label, action }: SipCta) => {
    record(label);
    actions[action]();
  };
  const pause = () => {
    record('pause-sip');
    setPausing(false);
    void operate(sent, 'pause');
  };

  const [main, other] = isLoaded ? getCtasInfo(sip) : [];
  return (
    <>
      <ScrollView contentContainerStyle={styles.content} showsVerticalScrollIndicator={false}>
        <SipFund {...sip} isLoading={!isLoaded && query.loading} onPress={openFund} tags={getTags(sip)} />
        {merger ? <MergerNoticeCard mergerInfo={merger} onLearnMorePress={() => setMergerOpen(true)} /> : null}
        <SipSchedule
          isLoaded={isLoaded}
          onPay={(uri) =>
            navigation.navigate(RouteNames.WEB_SCREEN, {
              title: 'Complete Payment',
              uri,
              showRightViews: false,
              paying: sipExternalId
                ? {
                    name:
                      withSum(withFolio(withKind(productName, InvestmentType.SIP_MF), folio), sipAmount) ?? 'Your SIP',
                    of: 'sip',
                    id: sipExternalId,
                    productId: String(productId),
                    lastPaid: sip.lastPaid,
                  }
                : undefined,
            })
          }
          sip={sip}
        />
        {isLoaded || query.loading ? (
          <SipWorth
            isLoaded={isLoaded}
            onSwitchPress={() => {
              const extraInfo = { label: 'Switch in progress', productName, productId, folioNumber, primeSip };
              recordEvent({ eventName: EVENT_TEXT_CLICKED, extraInfo });
              openSwitch();
            }}
            sip={sip}
          />
        ) : (
          <ErrorLoading onReload={() => void query.refetch().catch(console.debug)} />
        )}
        {isLoaded ? <QuoteCard author={quote?.author} text={quote?.text} type={quote?.quoteType} /> : <SlowNote />}
      </ScrollView>
      {main && other ? (
        <FootBar>
          <View style={styles.buttons}>
            <PressGuard does={other.action} style={styles.half}>
              <Button
                disabled={isLoading}
                label={other.label}
                mode="outlined"
                onPress={() => press(other)}
                style={styles.button}
                trackPress={false}
              />
            </PressGuard>
            <PressGuard does={main.action} style={styles.half}>
              <Button
                isBusy={isLoading}
                label={main.label}
                onPress={() => press(main)}
                style={styles.button}
                trackPress={false}
              />
            </PressGuard>
          </View>
        </FootBar>
      ) : isLoaded || !query.loading ? null : (
        <FootBar>
          <View style={styles.buttons}>
            <Placeholder style={styles.waitingButton} />
            <Placeholder style={styles.waitingButton} />
          </View>
        </FootBar>
      )}
      <PauseSipSheet folio={folio} onClose={() => setPausing(false)} onPause={pause} open={isPausing} sip={sip} />
      <OnItsWaySheet checking="Checking your SIP" sending="In Progress" stage={stage} />
      <MergerNoticeSheet isOpen={isMergerOpen} mergerData={merger} onClose={() => setMergerOpen(false)} />
    </>
  );
}

/** The SIP from a cached list of SIPs, which is shown until the query has answered. */
function useListedSip(named: SipRouteParams): ListedSip | undefined {
  const { cache } = useApolloClient();
  return useMemo(() => {
    const lists = [{}, { onlyRegular: true }].map((variables) =>
      cache.readQuery<GetSipOrdersV2Query>({ query: GetSipOrdersV2Document, variables }),
    );
    const sips = lists.flatMap((list) => list?.sipOrdersV2?.sips ?? []);
    return getNamedSips(sips, [named])[0];
  }, [cache, named]);
}

/** One SIP: its instalments, its current value and the available actions. */
export default function PortfolioDashboardMySIPDetailsScreen() {
  const { goBack } = useNavigation();
  const params = useParams<'PORTFOLIO_DASHBOARD_MY_SIP_DETAILS'>();
  const { sipExternalId, productId, folioNumber } = params;
  const query = useGetSipOrderV2DetailsQuery({
    variables: { externalId: sipExternalId, productId: String(productId ?? ''), folioNumber },
    fetchPolicy: 'network-only',
  });
  const listed = useListedSip(params);
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title="SIP Details" />
      <QueryView
        failure="page"
        missing="We could not find this SIP among yours."
        pick={(data) => data.sipOrdersV2Details}
        query={{ ...query, data: query.data ?? (listed && { sipOrdersV2Details: fromList(listed) }) }}
        waiting={<SipWaiting {...params} />}
      >
        {(sip) => <SipPage query={query} sip={sip} />}
      </QueryView>
    </Page>
  );
}
