import { StyleSheet } from 'react-native';
import { refusalMessage } from '@/api/failure';
import { withFolio } from '@/app/messages/withSubject';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { EVENT_BUTTON_CLICKED } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { SimplifiedSipSwitchStatus } from '@/names/schemaEnums';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { Button, Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { FootBar } from '@/ui/widgets/FootBar';
import { GenericErrorPage } from '@/ui/widgets/GenericErrorPage';
import { Page } from '@/ui/widgets/Page';
import { QueryView } from '@/ui/widgets/QueryView';
import { useDistinctFolio } from '../useDistinctFolio';
import { useSipSwitchStatusQuery } from './documents.generated';
import { type SwitchStatus, SwitchSummaryCard, SwitchTrackerCard } from './SwitchCards';
import { getCtaLabelByFinalStatus, getSwitchedSip } from './switchRules';

const styles = StyleSheet.create({
  content: { padding: DIMENS.padding, gap: DIMENS.margin },
  button: { margin: 0 },
});

export const STATUS_TITLE = 'Easy SIP Switch Status';
const NOTE =
  'Just sit back and relax while we take care of the Easy SIP switch process.\n\nNote: Your existing investments in the Regular scheme shall NOT be switched to the Direct scheme. Existing units shall remain invested in the same Regular scheme';

/** Also used by the screen for the switch, which an old link may open after the SIP was switched. */
export function Status({ status }: { status: SwitchStatus }) {
  const navigation = useNavigation();
  const params = useParams<'SIP_SWITCH_STATUS_ROUTE'>();
  const { finalStatus, directSipId, directSipFolioNumber, toProductId, sipAmount, sipDate } = status;
  const folio = useDistinctFolio(params);
  const label = getCtaLabelByFinalStatus(finalStatus);

  const openNext = () => {
    if (finalStatus === SimplifiedSipSwitchStatus.FAIL) {
      const { sipExternalId, productId, folioNumber } = params;
      return navigation.replace(RouteNames.SIP_SWITCH_ROUTE, { sipExternalId, productId, folioNumber });
    }
    if (finalStatus !== SimplifiedSipSwitchStatus.SUCCESS) return navigation.goBack();
    if (!directSipId || !directSipFolioNumber) return navigation.replace(RouteNames.PORTFOLIO_DASHBOARD_MY_SIPS, {});
    navigation.replace(RouteNames.PORTFOLIO_DASHBOARD_MY_SIP_DETAILS, {
      sipExternalId: directSipId,
      productId: toProductId?.toString(),
      folioNumber: directSipFolioNumber,
    });
  };
  const press = () => {
    const { folioNumber, productId } = params;
    const states = { regularSipState: status.regularSipHeading, directSipState: status.directSipHeading };
    const extraInfo = { label, ...states, folioNumber, productId, sipDate, sipAmount };
    recordEvent({ eventName: EVENT_BUTTON_CLICKED, extraInfo });
    openNext();
  };
  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <SwitchSummaryCard {...status} fromProductName={withFolio(status.fromProductName, folio)} />
        <TextView type={TextType.Headline3}>Switch Status</TextView>
        <TextView color={Color.Text3} type={TextType.Body}>
          {NOTE}
        </TextView>
        <SwitchTrackerCard {...status} />
      </ScrollView>
      <FootBar>
        <Button label={label} onPress={press} style={styles.button} trackPress={false} />
      </FootBar>
    </>
  );
}

/** The progress of a SIP's switch to the direct plan. */
export default function SipSwitchStatusScreen() {
  const { goBack } = useNavigation();
  const query = useSipSwitchStatusQuery({
    variables: getSwitchedSip(useParams<'SIP_SWITCH_STATUS_ROUTE'>()),
    fetchPolicy: 'network-only',
  });
  return (
    <Page>
      <Header elevated={false} onBackPress={goBack} showBackbutton title={STATUS_TITLE} />
      <QueryView
        failure={(retry) => {
          // An old link may name a SIP without a switch.
          const refusal = refusalMessage(query.error);
          return <GenericErrorPage message={refusal} onBackPressed={goBack} onReload={refusal ? undefined : retry} />;
        }}
        pick={(data) => data.sipSwitchStatus}
        query={query}
        waiting={<Loader />}
      >
        {(status) => <Status status={status} />}
      </QueryView>
    </Page>
  );
}
