import { useApolloClient } from '@apollo/client/react';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  GetExternalFundsHistoryDocument,
  GetExternalFundsTrackingDetailsDocument,
  useGetExternalFundsHistoryQuery,
} from '@/api/documents/imports.generated';
import { usePollWhile } from '@/api/onReturn';
import { navigateToImportFundsInputScreen } from '@/app/destinations/openers';
import { InAppRatingUtils } from '@/app/messages/inAppRating';
import { countFlowScreens } from '@/app/navigation/flow';
import type { Navigation } from '@/app/navigation/types';
import { useBackButton } from '@/app/navigation/useBackButton';
import { useNavigation } from '@/app/navigation/useNavigation';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { EVENT_SCREEN_DETAILS } from '@/names/events';
import { RouteNames } from '@/names/routes';
import { TextType } from '@/names/textTypes';
import { recordEvent } from '@/services/analytics';
import { writeMail } from '@/services/writeMail';
import { Button, Header, Loader, TextView } from '@/ui/kit';
import { ScrollView } from '@/ui/kit/ScrollView';
import { DIMENS } from '@/ui/theme/dimens';
import { EmptyState } from '@/ui/widgets/EmptyState';
import { FootBar } from '@/ui/widgets/FootBar';
import { Page } from '@/ui/widgets/Page';
import { PullToRefresh } from '@/ui/widgets/PullToRefresh';
import { QueryView } from '@/ui/widgets/QueryView';
import { DisableAutoUpdateSheet, useDisableAutoUpdate } from './DisableAutoUpdateSheet';
import { EmailUs } from './EmailUs';
import { ImportFundsError } from './ImportFundsError';
import { ImportFundsTrackerCard } from './ImportFundsTrackerCard';
import { useImportFlags } from './importFlags';
import { type ImportEntry, isRefreshBlocked, sortByUpdate, stateOf } from './importHistory';

const styles = StyleSheet.create({
  page: { flexGrow: 1, padding: DIMENS.padding, paddingTop: DIMENS.mediumPadding, gap: DIMENS.margin },
  button: { margin: 0 },
});

/** The screens that lead to this one. "Back" skips them, because the import has started. */
const STEPS = [
  RouteNames.IMPORT_FUNDS_LANDING_SCREEN,
  RouteNames.IMPORT_FUNDS_PROCEDURE_SCREEN,
  RouteNames.IMPORT_FUNDS_INPUTS_SCREEN,
  RouteNames.IMPORT_FUNDS_ADD_FILE_SCREEN,
  RouteNames.IMPORT_FUNDS_PROCESSING,
  RouteNames.IMPORT_FUNDS_TRACKER,
];

const toDashboard = (navigation: Navigation) =>
  navigation.navigate(RouteNames.MAIN_ROUTE, { path: 'Investments', refreshData: true });

/** Goes back to the screen from which the user started the import, or from the main screen to its investments. */
function leave(navigation: Navigation): void {
  const steps = countFlowScreens(navigation, STEPS);
  const origin = navigation.below(steps);
  if (!origin || origin === RouteNames.MAIN_ROUTE) toDashboard(navigation);
  else navigation.pop(steps);
}

const detailsOf = (latest: ImportEntry | undefined) => ({
  api: 'Import Status',
  status: latest?.importStatus,
  mode: latest?.source,
  email: latest?.email,
});

/** Records each new status for analytics, and asks for a rating of the app after a successful import. */
function useStatusEvents(entries: readonly ImportEntry[] | undefined) {
  useEffect(() => {
    if (!entries) return;
    const latest = entries.at(-1);
    recordEvent({ eventName: EVENT_SCREEN_DETAILS, extraInfo: detailsOf(latest) });
    if (stateOf(latest) !== 'SUCCESS') return;
    InAppRatingUtils.showRatingBottomSheet({
      category: InAppRatingUtils.constants.CATEGORIES.MUTUAL_FUNDS,
      page: 'Import Funds',
      triggerPoint: 'Once import fund is successful',
    });
  }, [entries]);
}

function NextActions({ latest }: { latest: ImportEntry | undefined }) {
  const navigation = useNavigation();
  const shared = { style: styles.button, trackingData: { extraInfo: detailsOf(latest) } };
  const state = stateOf(latest);
  if (state === 'SUCCESS') {
    const upload = () => navigateToImportFundsInputScreen(navigation, IMPORT_FUND_MODES.UPLOAD);
    return <Button {...shared} label="Upload Statement" mode="text" onPress={upload} />;
  }
  if (state === 'PROCESSING') {
    return <Button {...shared} label="Go to Dashboard" onPress={() => toDashboard(navigation)} />;
  }
  return (
    <>
      <Button
        {...shared}
        label="Start over"
        mode="outlined"
        onPress={() => navigation.replace(RouteNames.IMPORT_FUNDS_LANDING_SCREEN)}
      />
      <EmailUs onPress={() => writeMail('support', { label: 'Write Mail To ITR' })} />
    </>
  );
}

const Heading = () => (
  <View>
    <TextView accessibilityRole="header" type={TextType.Headline3}>
      Import Status
    </TextView>
    <TextView color={Color.Text2} type={TextType.Body}>
      Easy process to track all your investments.
    </TextView>
  </View>
);

/** The status of the user's imports, and what they can do next. */
export default function ImportFundsTracker() {
  const navigation = useNavigation();
  const client = useApolloClient();
  const flags = useImportFlags();
  const history = useGetExternalFundsHistoryQuery({ fetchPolicy: 'cache-and-network' });
  const listed = history.data?.externalFundsHistory;
  const entries = useMemo(() => (history.data ? sortByUpdate(listed ?? []) : undefined), [history.data]);
  const [toDisable, setToDisable] = useState<ImportEntry>();
  useStatusEvents(flags?.isOn ? entries : undefined);
  usePollWhile(
    entries?.some((entry) => stateOf(entry) === 'PROCESSING' || isRefreshBlocked(entry, new Date())) ?? false,
  );

  /** Refetches the list together with the steps on its cards, so that they match. */
  const refresh = () => {
    const showsSteps = entries?.some(({ importStatus }) => importStatus !== 'IMPORTED');
    const steps = showsSteps ? [GetExternalFundsTrackingDetailsDocument] : [];
    return client.refetchQueries({ include: [GetExternalFundsHistoryDocument, ...steps] });
  };
  const disabling = useDisableAutoUpdate(refresh);
  const back = () => {
    leave(navigation);
    return true;
  };
  useBackButton(back);

  const header = <Header elevated={false} onBackPress={back} showBackbutton title="Import Funds" />;
  if (!flags) return <Loader header={header} />;
  if (!flags.isOn) return <ImportFundsError onPress={navigation.goBack} />;
  return (
    <Page>
      {header}
      <QueryView failure="page" query={{ ...history, data: entries }}>
        {(shown) => (
          <>
            <ScrollView contentContainerStyle={styles.page} refreshControl={<PullToRefresh onRefresh={refresh} />}>
              {shown.length === 0 ? (
                <EmptyState
                  drawing="funds-from-elsewhere"
                  text="Once you import funds, you can see here how it goes."
                  title="No imports yet"
                />
              ) : null}
              {shown.length === 1 && stateOf(shown[0]) !== 'SUCCESS' ? <Heading /> : null}
              {shown.map((entry) => (
                <ImportFundsTrackerCard
                  externalFund={entry}
                  isGmailEnabled={flags.hasMailbox}
                  disablingFor={disabling.running?.[0]}
                  key={entry.externalId}
                  onAutoUpdateDisable={() => setToDisable(entry)}
                  refresh={refresh}
                />
              ))}
            </ScrollView>
            <FootBar>
              <NextActions latest={shown.at(-1)} />
            </FootBar>
            <DisableAutoUpdateSheet
              entry={toDisable}
              disableAutoUpdate={disabling.send}
              onClose={() => setToDisable(undefined)}
            />
          </>
        )}
      </QueryView>
    </Page>
  );
}
