import { useApolloClient } from '@apollo/client/react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  useGenerateCasStatementAsyncMutation,
  useGetExternalFundsTrackingDetailsQuery,
} from '@/api/documents/imports.generated';
import { withReason } from '@/api/failure';
import { writeAccepted } from '@/api/writeAccepted';
import { navigateToImportFundsInputScreen } from '@/app/destinations/openers';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { useToday } from '@/app/navigation/useToday';
import { Color } from '@/names/colors';
import { IMPORT_FUND_MODES } from '@/names/constants';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { getReadableDate02 } from '@/services/dates';
import { Button, Card, Icon, Spinner, TextView } from '@/ui/kit';
import { buttonStyles } from '@/ui/kit/buttonStyles';
import { DIMENS } from '@/ui/theme/dimens';
import { PopupMenu } from '@/ui/widgets/PopupMenu';
import { QueryView } from '@/ui/widgets/QueryView';
import { ImportSteps } from './ImportSteps';
import { type ImportEntry, isRefreshBlocked, mailboxAction } from './importHistory';
import { showImportStarted } from './showImportStarted';
import { IMPORT_UNKNOWN, useImportRequest } from './useImportRequest';

interface CardProps {
  externalFund: ImportEntry;
  /** Whether importing from a mailbox is switched on. */
  isGmailEnabled: boolean;
  /** The mailbox whose auto-update is being disabled. Until that is done, no other one can be disabled. */
  disablingFor: ImportEntry['email'];
  onAutoUpdateDisable: () => void;
  /** Refetches all imports. */
  refresh: () => Promise<unknown>;
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: DIMENS.marginMedium },
  text: { flex: 1, gap: 2 },
  menu: { marginTop: -DIMENS.marginMedium, marginRight: -DIMENS.marginMedium },
  steps: { marginTop: DIMENS.margin },
});

const Head = ({ icon, email, menu, children }: HeadProps) => (
  <View style={styles.head}>
    {icon}
    <View style={styles.text}>
      <TextView type={TextType.Action}>{email}</TextView>
      {children}
    </View>
    {menu}
  </View>
);
interface HeadProps {
  icon: ReactNode;
  email?: string | null;
  menu?: ReactNode;
  children?: ReactNode;
}

function useMailboxRefresh(entry: ImportEntry, refresh: CardProps['refresh']) {
  const { externalId, source, userEmailCasAuthDetailsExternalId } = entry;
  const navigation = useNavigation();
  const { cache } = useApolloClient();
  const [generate] = useGenerateCasStatementAsyncMutation();
  const { isBusy, begin } = useImportRequest(IMPORT_FUND_MODES.GMAIL_REFRESH);
  return {
    isRefreshing: isBusy,
    async refreshMailbox() {
      if (!source || !userEmailCasAuthDetailsExternalId) return;
      const variables = { source: IMPORT_FUND_MODES.GMAIL_REFRESH, userEmailCasAuthDetailsExternalId };
      const showError = (text: string) => toast.show({ text: withSubject(navigation, entry.email, text) });
      const outcome = await begin({ mailbox: userEmailCasAuthDetailsExternalId }, async () =>
        Boolean((await generate({ variables })).data?.generateCasStatementAsync),
      );
      if (outcome.is === 'begun') {
        const refreshed = { source: IMPORT_FUND_MODES.GMAIL_REFRESH, createdAt: new Date().toISOString() };
        navigation.ifAway(() => showImportStarted(entry.email ?? undefined));
        writeAccepted<ImportEntry>(cache, 'externalFundsHistory', (one) =>
          one.externalId === externalId ? { ...one, ...refreshed } : one,
        );
        await refresh().catch(console.debug);
      } else if (outcome.is === 'unknown') showError(IMPORT_UNKNOWN);
      else if (outcome.is === 'failed') showError(withReason('Refresh failed', outcome.reason));
      else if (outcome.is === 'declined') showError('Refresh failed');
    },
  };
}

/** A completed import, with the actions for its mailbox. */
function FinishedImport({ externalFund, isGmailEnabled, disablingFor, onAutoUpdateDisable, refresh }: CardProps) {
  const navigation = useNavigation();
  const { isRefreshing, refreshMailbox } = useMailboxRefresh(externalFund, refresh);
  const { email, updatedAt, autoTrackingEnabled } = externalFund;
  const isBlocked = isRefreshBlocked(externalFund, useToday());
  const action = isBlocked ? undefined : mailboxAction(externalFund, isGmailEnabled);
  const act = () =>
    action === 'Refresh' ? void refreshMailbox() : navigateToImportFundsInputScreen(navigation, 'AUTO', false);
  const menu = disablingFor ? (
    disablingFor === email && <Spinner />
  ) : (
    <View style={styles.menu}>
      <PopupMenu
        accessibilityLabel={email ? `Menu of ${email}` : 'Menu'}
        options={[{ label: 'Disable auto-update', onPress: onAutoUpdateDisable }]}
      >
        <Icon name="menu-vertical" size={20} />
      </PopupMenu>
    </View>
  );
  return (
    <Card padding={DIMENS.padding}>
      <Head
        email={email}
        icon={isBlocked ? <Icon name="clock" size={20} type="warning" /> : <Icon name="email-checked" size={24} />}
        menu={autoTrackingEnabled ? menu : null}
      >
        <TextView color={Color.Text2} type={TextType.Tag}>
          {`Last updated at: ${getReadableDate02(updatedAt)}`}
        </TextView>
        {action ? (
          <Button
            block={false}
            label={isRefreshing ? 'Refreshing...' : action}
            mode="text"
            onPress={act}
            small
            style={buttonStyles.link}
          />
        ) : null}
        {isBlocked ? (
          <TextView style={{ marginTop: DIMENS.smallMargin }} type={TextType.Tag}>
            {'Refresh is in progress.\nYou can refresh again after 12 hours.'}
          </TextView>
        ) : null}
      </Head>
    </Card>
  );
}

/** One import: its steps while it is in progress, then its mailbox. */
export function ImportFundsTrackerCard(props: CardProps) {
  const { externalId, importStatus, email } = props.externalFund;
  const isFinished = importStatus === 'IMPORTED';
  const steps = useGetExternalFundsTrackingDetailsQuery({
    variables: { externalId },
    fetchPolicy: 'cache-and-network',
    skip: isFinished,
  });
  if (isFinished) return <FinishedImport {...props} />;
  return (
    <Card padding={DIMENS.padding}>
      {email ? <Head email={email} icon={<Icon name="email-outline" size={22} />} /> : null}
      <View style={styles.steps}>
        <QueryView pick={(data) => data.externalFundsTrackingDetails} query={steps}>
          {({ itemHistoryList }) => <ImportSteps steps={itemHistoryList} />}
        </QueryView>
      </View>
      {importStatus === 'IMPORTED_WITH_ERRORS' ? (
        <TextView color={Color.Text2} style={{ marginTop: DIMENS.marginMedium }} type={TextType.Tag}>
          Note: Few funds might take time to reflect in your portfolio. Don’t worry your money is safe.
        </TextView>
      ) : null}
    </Card>
  );
}
