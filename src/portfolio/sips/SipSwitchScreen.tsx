import { useApolloClient } from '@apollo/client/react';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { readFailure, refusalMessage } from '@/api/failure';
import { useMandateInFlight } from '@/app/inFlight/useMandateInFlight';
import { useErrorToast } from '@/app/messages/useErrorToast';
import { withFolio, withSubject } from '@/app/messages/withSubject';
import { leaveFlow } from '@/app/navigation/flow';
import { MandateSuccessEvent } from '@/app/navigation/mandateSuccess';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useScreenResult } from '@/app/navigation/useScreenResult';
import { type PressOutcome, refusalText } from '@/app/sending/outcome';
import { useInvestmentOtp } from '@/app/sending/useInvestmentOtp';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { Color } from '@/names/colors';
import { EVENT_API_RESPONSE, EVENT_BUTTON_CLICKED, EVENT_TEXT_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import type { SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { recordApiEvent, recordEvent } from '@/services/analytics';
import { getCustomMandateAmount, getLeastMandateAmount } from '@/services/mandateLimits';
import { Drawing } from '@/ui/illustrations/Drawing';
import { Button, Card, Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { useTheme } from '@/ui/theme/ThemeContext';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { OtpSheets } from '@/ui/widgets/OtpSheets';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { useDistinctFolio } from '../useDistinctFolio';
import {
  SipSwitchStatusDocument,
  UpdateCartAndSwitchSipDocument,
  useSipSwitchDetailsQuery,
  useSipSwitchStatusQuery,
} from './documents.generated';
import { STATUS_TITLE, Status } from './SipSwitchStatusScreen';
import { SwitchInfoCard, type SwitchStatus } from './SwitchCards';
import { SwitchProgress } from './SwitchProgress';
import { sipName } from './sipName';
import { isSwitching, sipKey } from './sipRules';
import { getInitiateSwitchVariables, getSwitchedSip, type SwitchDetails } from './switchRules';
import { useAcceptedSip } from './useAcceptedSip';

/** For users who have left the screen. */
const AWAY_TEXTS = {
  submitted: 'Your request to switch the SIP is submitted.',
  failed: 'Your request to switch the SIP has failed.',
  unknown: 'We are still checking your request to switch the SIP.',
};
const INTERRUPTED =
  'This SIP was not switched, since you were interrupted while setting up its mandate. Please ask for the switch again.';
const CHANGED = 'The amount or the date of this SIP has changed meanwhile. Please look at it before you switch it.';
const TITLE = 'Easy SIP Switch to Direct';
const ALREADY_VERIFIED = 'ALREADY_VERIFIED';

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  banner: { height: 160, alignItems: 'center', justifyContent: 'center', borderRadius: DIMENS.radius12 },
  texts: { gap: DIMENS.smallMargin },
  note: { padding: DIMENS.paddingMedium, borderRadius: DIMENS.radius8 },
  button: { margin: 0 },
});

/**
 * The terms that must not change between confirming and sending: what the page shows of the new SIP, and what the
 * server compares with the old one.
 */
const termsOf = ({ sipAmount, adjustedSipAmount, sipDate }: SwitchDetails) =>
  `${adjustedSipAmount} for ${sipAmount} on ${sipDate}`;

interface SwitchPageProps {
  details: SwitchDetails;
  /** A switch that is running or completed. Another one would cause a second debit. */
  earlier: SwitchStatus | undefined;
}

/** Switches the SIP once. After a lost response, its switch status shows the result. */
function useSwitch({ details, earlier }: SwitchPageProps) {
  const client = useApolloClient();
  const navigation = useNavigation();
  const sip = useParams<'SWITCH_SIP_ROUTE'>();
  const [ending, setEnding] = useState<'submitted' | 'failed' | 'unknown'>();
  const [reason, setReason] = useState<string>();
  const accept = useAcceptedSip();
  const nameOf = (sum: number | null | undefined) => sipName(client.cache, sip, details.fromProductName, sum);
  /** The details on view when the user confirmed. A code, and possibly a mandate, follow before the request is sent. */
  const decided = useRef(details);
  const { stage: sending, send } = useSendOnce((token?: string | null, mandateId?: string | null) => ({
    name: 'sip switch',
    acceptsExisting: true,
    subject: sipKey(sip),
    async send() {
      const variables = getInitiateSwitchVariables(decided.current, sip, mandateId, token);
      return (await client.mutate({ mutation: UpdateCartAndSwitchSipDocument, variables })).data
        ?.updateCartAndSwitchSip;
    },
    async findResult() {
      const { data } = await client.query({
        query: SipSwitchStatusDocument,
        variables: getSwitchedSip(sip),
        fetchPolicy: 'no-cache',
      });
      const status = data?.sipSwitchStatus;
      return status && isSwitching(status.finalStatus) ? status : undefined;
    },
    onKnown: (outcome) => end(outcome),
  }));
  const isAsDecided = () => !earlier && termsOf(decided.current) === termsOf(details);
  const end = (outcome: PressOutcome<{ finalStatus?: SimplifiedSipSwitchStatus | null }>) => {
    if (outcome.is === 'dropped') return;
    const isDone = outcome.is === 'done';
    if (outcome.is === 'done') accept(sip, { switchStatus: outcome.answer.finalStatus });
    const { folioNumber, productId } = sip;
    const { sipDate, sipAmount } = decided.current;
    const error = refusalText(outcome);
    const extraInfo = { label: 'Switch SIP API', success: isDone, error, folioNumber, productId, sipDate, sipAmount };
    recordEvent({ eventName: EVENT_API_RESPONSE, extraInfo });
    const reached = isDone ? 'submitted' : outcome.is === 'unknown' ? 'unknown' : 'failed';
    setReason(error);
    setEnding(reached);
    navigation.ifAway(() => {
      const text = withSubject(navigation, nameOf(sipAmount), error || AWAY_TEXTS[reached]);
      toast.show({ text, duration: 8000 });
    });
  };
  const submit = async (...args: Parameters<typeof send>) => end(await send(...args));
  return {
    nameOf,
    sending,
    ending,
    reason,
    decide: () => {
      decided.current = details;
    },
    isAsDecided,
    submit,
    /** Sends the request again. If the SIP has changed since, the user sees the new terms first. */
    retry: (again: () => void) => (isAsDecided() ? again() : setEnding(undefined)),
  };
}

function HowItWorks() {
  const theme = useTheme();
  return (
    <>
      <Card padding={DIMENS.padding}>
        <TextView type={TextType.Headline4}>How does it work?</TextView>
        <TextView color={Color.Text2} type={TextType.Body}>
          {
            '1. On confirmation, your regular SIP will be paused from the next installment\n2. A new direct SIP of the same amount will be created as a replacement for the this scheme.'
          }
        </TextView>
      </Card>
      <View style={[styles.note, { backgroundColor: theme[Color.Secondary] }]}>
        <TextView color={Color.Text1} type={TextType.Tag}>
          Your existing investments in the Regular scheme shall NOT be switched to the Direct scheme. Existing units
          shall remain invested in the same Regular scheme
        </TextView>
      </View>
    </>
  );
}

function SwitchPage(props: SwitchPageProps) {
  const { details, earlier } = props;
  const theme = useTheme();
  const navigation = useNavigation();
  const { sipExternalId, productId, folioNumber } = useParams<'SWITCH_SIP_ROUTE'>();
  const { nameOf, sending, ending, reason, decide, isAsDecided, submit, retry } = useSwitch(props);
  const { toProductId, tokenStatus, mandateAvailable, mandateExternalId, sipDate } = details;
  const sipAmount = details.sipAmount ?? 0;
  const markInFlight = useMandateInFlight();
  const errorToast = useErrorToast();
  /** The token of the last correct code. It is also used for a retry. */
  const [token, setToken] = useState(tokenStatus === ALREADY_VERIFIED ? details.token : undefined);
  /** Details whose token has become invalid because of a later code. */
  const outdated = useRef<SwitchDetails>(undefined);
  useEffect(() => {
    const extraInfo = { investmentTokenStatus: tokenStatus };
    recordApiEvent({ label: 'Investment Status', apiState: 'success', extraInfo });
  }, []);

  const tellChanged = () => {
    // If the SIP was switched, the page says so itself.
    if (!earlier) errorToast.show({ text: CHANGED, duration: 8000 });
  };
  const proceed = (confirmedToken: string | null | undefined) => {
    if (!isAsDecided()) {
      outdated.current = details;
      return tellChanged();
    }
    setToken(confirmedToken);
    if (mandateAvailable) return void submit(confirmedToken, mandateExternalId);
    const params = {
      origin: 'SWITCH_SIP',
      customMandateAmount: getCustomMandateAmount(sipAmount),
      customMinMandateAmount: getLeastMandateAmount(sipAmount),
      debit: details.adjustedSipAmount ?? sipAmount,
    } as const;
    // A link may have opened another screen before the code was verified.
    navigation.whenFocused(() => {
      markInFlight(`${nameOf(sipAmount)}: ${INTERRUPTED}`);
      navigation.push(RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, params);
    });
  };
  const { flow } = useInvestmentOtp([Number(toProductId ?? 0)], proceed);
  /** No code is sent if it could not confirm the switch any more. */
  const startCode = async () => {
    if (isAsDecided()) return flow.start();
    flow.close();
    tellChanged();
  };
  useScreenResult(MandateSuccessEvent, RouteNames.MANDATE_V2_SELECT_BANK_ACCOUNT_SCREEN, (mandate) => {
    navigation.popTop();
    // The screen for the mandate has already said why.
    if (!mandate.success || !mandate.mandateExternalId) return;
    void submit(token, mandate.mandateExternalId);
  });

  const record = (label: string, eventName: string = EVENT_BUTTON_CLICKED) =>
    recordEvent({ eventName, extraInfo: { label, folioNumber, productId, sipDate, sipAmount } });
  const confirm = () => {
    record('Confirm switch');
    errorToast.dismiss();
    decide();
    if (tokenStatus === ALREADY_VERIFIED && outdated.current !== details) proceed(details.token);
    else flow.ask();
  };
  const openStatus = () =>
    navigation.whenFocused(() =>
      navigation.replace(RouteNames.SIP_SWITCH_STATUS_ROUTE, { sipExternalId, productId, folioNumber }),
    );

  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title={TITLE} />;
  if (flow.step === 'sending') return <Loader header={header} />;
  if (sending !== 'idle' || ending === 'submitted') {
    return <SwitchProgress onEnd={openStatus} stage={sending} title={TITLE} />;
  }
  if (ending) {
    const hasFailed = ending === 'failed';
    return (
      <ResultPage
        is={hasFailed ? 'failed' : 'waiting'}
        text={
          hasFailed
            ? reason || 'Your request to switch from regular to direct fund has failed. You can try later or retry now.'
            : 'We could not reach Vontra to find out whether your request was submitted. Nothing is sent twice.'
        }
        title={hasFailed ? 'Switch Request Failed' : 'We are still checking your request'}
        ways={[
          {
            label: 'Retry Now',
            trackPress: false,
            onPress: () => {
              record('Retry Now');
              // This checks the mandate again, since it may have been cancelled as well.
              retry(() => proceed(token));
            },
          },
          {
            label: 'Go to Dashboard',
            trackPress: false,
            onPress: () => {
              record('Go to Dashboard', EVENT_TEXT_CLICKED);
              leaveFlow(navigation, [], RouteNames.MAIN_ROUTE);
            },
          },
        ]}
      />
    );
  }
  if (earlier) {
    return (
      <>
        <Header elevated={false} onBackPress={navigation.goBack} showBackbutton title={STATUS_TITLE} />
        <Status status={earlier} />
      </>
    );
  }
  return (
    <>
      {header}
      <ScrollView contentContainerStyle={styles.content}>
        <View style={[styles.banner, { backgroundColor: theme[Color.BG27] }]}>
          <Drawing name="switch-plan" width={160} />
        </View>
        <View style={styles.texts}>
          <TextView type={TextType.Headline3}>Get higher returns with Direct Funds</TextView>
          <TextView color={Color.Text3} type={TextType.Body}>
            Earn upto 1.5% higher returns with just one click switch from Regular to Direct.
          </TextView>
        </View>
        <SwitchInfoCard
          {...details}
          amountAdjusted={details.adjusted ?? false}
          sipAmount={details.adjustedSipAmount ?? details.sipAmount}
        />
        <HowItWorks />
      </ScrollView>
      <FootBar>
        <Button label="Confirm SIP Switch" onPress={confirm} style={styles.button} trackPress={false} />
      </FootBar>
      <OtpSheets flow={{ ...flow, start: startCode }} />
    </>
  );
}

/** Switches a SIP from a regular plan to the direct plan of the same fund. */
export default function SipSwitchScreen() {
  const { goBack } = useNavigation();
  const queryOptions = {
    variables: getSwitchedSip(useParams<'SWITCH_SIP_ROUTE'>()),
    fetchPolicy: 'network-only',
  } as const;
  const query = useSipSwitchDetailsQuery(queryOptions);
  const state = useSipSwitchStatusQuery(queryOptions);
  const folio = useDistinctFolio(queryOptions.variables);
  const status = state.data?.sipSwitchStatus ?? undefined;
  const earlier = isSwitching(status?.finalStatus) ? status : undefined;
  /**
   * A SIP that was switched must not be offered again, so its status has to be known. If a SIP was never switched, the
   * server may refuse to give a status.
   */
  const isKnown = Boolean(state.data) || (state.error && readFailure(state.error).kind === 'refused');
  const reload = () => Promise.all([query.refetch(), state.refetch()]);
  return (
    <Page>
      <QueryView
        failure={(retry) => {
          const refusal = refusalMessage(query.error);
          return <GenericErrorPage message={refusal} onBackPressed={goBack} onReload={refusal ? undefined : retry} />;
        }}
        // Without the new fund or the amount, there is nothing that the user could confirm.
        pick={({ sipSwitchDetails: details }) =>
          earlier || (details?.toProductId && details.sipAmount) ? details : null
        }
        query={isKnown ? query : { loading: state.loading, error: state.error, refetch: reload }}
        waiting={<Loader />}
      >
        {(details) => (
          <SwitchPage
            details={{ ...details, fromProductName: withFolio(details.fromProductName, folio) }}
            earlier={earlier}
          />
        )}
      </QueryView>
    </Page>
  );
}
