import { type GetSipOrderDetailsQuery, useGetSipOrderDetailsQuery } from '@/api/documents/transactions.generated';
import { navigateToFundPage } from '@/app/destinations/openers';
import { withFolio } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useConfirmSheet } from '@/app/useConfirmSheet';
import { Color } from '@/names/colors';
import { RouteNames } from '@/names/routes';
import { SimplifiedSipSwitchStatus, SipStatus } from '@/names/schemaEnums';
import { getFormattedDate } from '@/services/dates';
import { distinctFolio } from '@/services/folios';
import { NO_FIGURE } from '@/services/rupeeFormat';
import { Button, Header, Loader } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { AppStatusBar } from '@/ui/theme/AppStatusBar';
import { useTheme } from '@/ui/theme/ThemeContext';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { ErrorLoadingPage } from '@/ui/widgets/ErrorLoadingPage';
import { FootBar } from '@/ui/widgets/FootBar';
import { OnItsWay } from '@/ui/widgets/OnItsWay';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { WarningBox } from '@/ui/widgets/WarningBox';
import { useGetSipOrdersV2Query } from '../../sips/documents.generated';
import { isSameSip, isSwitching, type ListedSip, SIP_UNKNOWN, type SipOperation } from '../../sips/sipRules';
import { useSipOperation } from '../../sips/useSipOperation';
import { FundOptions } from './FundOptions';
import { HoldingSummary } from './HoldingSummary';
import { MenuButton } from './MenuButton';

export interface DashboardSipDetailsParams {
  externalId: string;
  productId: number;
  /** Refreshes the screen that opened this one. */
  refreshDashboardData?: () => void;
}

type SipItem = NonNullable<NonNullable<GetSipOrderDetailsQuery['sipOrderDetails']>['orderItems']>[number];

/** A mail may name a fund that was merged since. Then the SIP belongs to the fund that took it over. */
function findItem(data: GetSipOrderDetailsQuery | undefined, productId: number): SipItem | undefined {
  const items = data?.sipOrderDetails?.orderItems ?? [];
  return items.find((item) => item.productId === productId) ?? (items.length === 1 ? items[0] : undefined);
}

function usePauseOrResume(
  { externalId, refreshDashboardData }: DashboardSipDetailsParams,
  { id, productId, productName, amount, referItem }: SipItem,
  folio: string | undefined,
) {
  const theme = useTheme();
  const { stage, operate } = useSipOperation((operation, outcome) => {
    const look = { position: 'top', duration: 5000 } as const;
    if (outcome === 'unknown') return { ...look, text: SIP_UNKNOWN };
    if (outcome === 'refused') return { ...look, text: 'Operation failed', type: 'danger' };
    const text = operation === 'pause' ? 'SIP has been Paused' : 'SIP has been Resumed';
    return { ...look, text, backgroundColor: theme[Color.Primary] };
  });
  const sip = {
    sipExternalId: externalId,
    productId,
    orderItemId: String(id),
    productName: withFolio(productName, folio),
    sipAmount: amount,
  };
  /**
   * The caller passes the action. Toggling the state could do the opposite, since the state may have changed since the
   * press.
   */
  const change = async (action: SipOperation) => {
    if (await operate(sip, action)) refreshDashboardData?.();
  };
  return {
    isPaused: referItem?.isPaused ?? false,
    stage,
    pause: () => void change('pause'),
    resume: () => void change('resume'),
  };
}

/**
 * Shown instead of pausing and resuming for a cancelled or switched SIP: resuming it would cause a second debit, or
 * none at all.
 */
function EndedSipNotice({ sip }: { sip: ListedSip }) {
  const { push } = useNavigation();
  if (!isSwitching(sip.switchStatus))
    return <WarningBox content="Nothing is debited for it any more." heading="This SIP is cancelled" />;
  const { sipExternalId, productId, folioNumber, switchStatus } = sip;
  const words =
    switchStatus === SimplifiedSipSwitchStatus.SUCCESS
      ? {
          heading: 'This SIP has moved to the direct plan',
          content: 'Nothing is debited for it any more. A SIP in the direct plan has taken its place.',
        }
      : {
          heading: 'This SIP moves to the direct plan',
          content: 'A SIP in the direct plan takes its place, and can be paused once it has begun.',
        };
  return (
    <WarningBox
      action={() => push(RouteNames.SIP_SWITCH_STATUS_ROUTE, { sipExternalId, productId, folioNumber })}
      actionLabel="CHECK STATUS"
      {...words}
    />
  );
}

interface SipProps {
  sip: SipItem;
  /** The SIP from the list of SIPs, which contains more data; undefined if the list could not be loaded. */
  listed: ListedSip | undefined;
  /** Set if another SIP pays into the same fund in another folio. */
  folio: string | undefined;
  params: DashboardSipDetailsParams;
}

function Sip({ sip, listed, folio, params }: SipProps) {
  const navigation = useNavigation();
  const hasEnded = isSwitching(listed?.switchStatus) || listed?.sipStatus === SipStatus.CANCELLED;
  const { isPaused, stage, pause, resume } = usePauseOrResume(params, sip, folio);
  // The page may learn late that the SIP was paused or resumed. A menu or question about the old state closes then.
  const [isPauseOffered, offerPause] = useConfirmSheet(!isPaused && !hasEnded);
  const [isResumeOffered, offerResume] = useConfirmSheet(isPaused && !hasEnded);
  const [isConfirming, setConfirming] = useConfirmSheet(!isPaused && !hasEnded);
  const { startDate, amcInstallmentNumber, orderFrequency } = sip.referItem?.sipDetails ?? {};
  const closeMenu = () => {
    offerPause(false);
    offerResume(false);
  };
  const close = () => setConfirming(false);
  const leave = () => {
    params.refreshDashboardData?.();
    navigation.goBack();
  };
  if (stage !== 'idle') {
    return <OnItsWay checking="Checking your SIP" sending="In Progress" stage={stage} title="Sip Details" />;
  }
  return (
    <>
      <Header
        elevated={false}
        isAccent
        onBackPress={leave}
        rightViews={hasEnded ? undefined : <MenuButton onPress={() => (isPaused ? offerResume : offerPause)(true)} />}
        showBackbutton
        title="Sip Details"
      />
      <ScrollView>
        <HoldingSummary
          facts={[
            { caption: 'Start Date', value: getFormattedDate(startDate) },
            { caption: 'Instalments', value: String(amcInstallmentNumber ?? NO_FIGURE) },
            { caption: 'Frequency', value: orderFrequency ?? NO_FIGURE },
          ]}
          folio={folio}
          imageUrl={sip.productImagedUrl}
          onCardClick={() => navigateToFundPage(navigation, params.productId, sip.productName ?? '')}
          tags={['SIP']}
          title={sip.productName ?? ''}
        />
        {listed && hasEnded ? (
          <EndedSipNotice sip={listed} />
        ) : isPaused ? (
          <WarningBox
            action={resume}
            actionLabel="RESUME"
            content="You have skipped this month’s monthly SIP Installment. Resume your SIP and earn more on the long run."
            heading="Resume this month’s SIP"
          />
        ) : null}
      </ScrollView>
      <FootBar>
        <Button label="Go To Dashboard" onPress={leave} style={{ margin: 0 }} />
      </FootBar>
      <FundOptions
        fundOptions={[
          isPaused
            ? { title: 'Resume', subTitle: 'Resume your SIP in this fund', image: 'resume', onPress: resume }
            : {
                title: 'Pause',
                subTitle: 'Pause your SIP in this fund',
                image: 'pause',
                onPress: () => setConfirming(true),
              },
        ]}
        onCloseClick={closeMenu}
        open={isPauseOffered || isResumeOffered}
      />
      <ConfirmSheet
        actions={[
          { label: 'NOT NOW', onPress: close },
          {
            label: 'PAUSE SIP',
            onPress() {
              close();
              pause();
            },
            trackingData: { extraInfo: { label: 'Pause' } },
          },
        ]}
        onClose={close}
        open={isConfirming}
        text={
          'Mutual funds offer compounded returns over the period of multiple years. The magic happens when you stay invested consistently.\nAre you sure you want to Pause your SIP?'
        }
        title="Pause SIP?"
        trackingData={{ extraInfo: { label: 'Pause Sip' } }}
      />
    </>
  );
}

/** One fund of a SIP, opened by links in mails. */
export default function SipDetailsScreen() {
  const { goBack } = useNavigation();
  const params = useParams<'DASHBOARD_SIP_DETAILS_ROUTE'>();
  const { externalId, productId } = params;
  const query = useGetSipOrderDetailsQuery({ variables: { externalId, productId }, fetchPolicy: 'cache-and-network' });
  const list = useGetSipOrdersV2Query({ fetchPolicy: 'cache-and-network' });
  const sips = list.data?.sipOrdersV2?.sips ?? [];
  const listed = sips.find((one) => isSameSip({ sipExternalId: externalId, productId }, one));
  return (
    <Page forceInset={{ top: 'never' }}>
      <AppStatusBar isAccent />
      <QueryView
        failure={(retry) => (
          <>
            <Header elevated={false} isAccent onBackPress={goBack} showBackbutton title="Sip Details" />
            <ErrorLoadingPage
              onReload={retry}
              text={query.error ? undefined : 'We could not find this SIP among yours.'}
            />
          </>
        )}
        pick={(data) => findItem(data, productId)}
        query={query}
        waiting={<Loader />}
      >
        {(sip) =>
          list.loading && !list.data ? (
            <Loader />
          ) : (
            <Sip
              folio={listed && distinctFolio(listed, sips)}
              listed={listed}
              params={{ ...params, productId: sip.productId ?? productId }}
              sip={sip}
            />
          )
        }
      </QueryView>
    </Page>
  );
}
