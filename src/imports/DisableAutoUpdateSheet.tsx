import { useApolloClient } from '@apollo/client/react';
import {
  GetExternalFundsHistoryDocument,
  useSaveUserEmailAuthDetailsMutation,
} from '@/api/documents/imports.generated';
import { withReason } from '@/api/failure';
import { writeAccepted } from '@/api/writeAccepted';
import { withSubject } from '@/app/messages/withSubject';
import { useNavigation } from '@/app/navigation/useNavigation';
import { needsNoMessage, refusalText } from '@/app/sending/outcome';
import { useSendOnce } from '@/app/sending/useSendOnce';
import { TextType } from '@/names/textTypes';
import { toast } from '@/platform/toast';
import { TextView } from '@/ui/kit';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import { type ImportEntry, mailboxName } from './importHistory';

const TEXTS = {
  done: 'Successfully disabled auto-update',
  refused: 'Something wrong happened!',
  unknown: 'We could not find out whether auto-update is disabled. Please look at your imports in a moment.',
};
const HEADER = 'Disabling auto track confirmation';
const ABOUT = { extraInfo: { header: HEADER } };

interface Props {
  /** The mailbox to ask about. The sheet is open while it is set. */
  entry: ImportEntry | undefined;
  onClose: () => void;
  disableAutoUpdate: ReturnType<typeof useDisableAutoUpdate>['send'];
}

/**
 * Disables the auto-update of one mailbox at a time, then refetches the history with `refresh`. After a lost response,
 * the history tells whether it is still enabled.
 */
export function useDisableAutoUpdate(refresh: () => Promise<unknown>) {
  const client = useApolloClient();
  const [save] = useSaveUserEmailAuthDetailsMutation();
  return useSendOnce((email: ImportEntry['email']) => ({
    name: 'mailbox',
    isIdempotent: true,
    acceptsExisting: true,
    refresh,
    subject: mailboxName(email),
    async send() {
      return (await save({ variables: { autoTrackingEnabled: false, email } })).data?.saveUserEmailAuthDetails;
    },
    async findResult() {
      const { data } = await client.query({ query: GetExternalFundsHistoryDocument, fetchPolicy: 'network-only' });
      const isEnabled = data?.externalFundsHistory?.some((one) => one.email === email && one.autoTrackingEnabled);
      return isEnabled === false ? { success: true } : undefined;
    },
    updateCache() {
      writeAccepted<ImportEntry>(client.cache, 'externalFundsHistory', (one) =>
        one.email === email ? { ...one, autoTrackingEnabled: false } : one,
      );
    },
  }));
}

export function DisableAutoUpdateSheet({ entry, onClose, disableAutoUpdate }: Props) {
  const navigation = useNavigation();
  const disable = async () => {
    onClose();
    const outcome = await disableAutoUpdate(entry?.email);
    if (needsNoMessage(outcome)) return;
    const text = withReason(TEXTS[outcome.is], refusalText(outcome));
    toast.show({ text: withSubject(navigation, entry?.email, text) });
  };
  return (
    <ConfirmSheet
      actions={[
        { label: 'Disable anyway', onPress: disable, trackingData: ABOUT },
        { label: 'Keep it enabled', onPress: onClose, trackingData: ABOUT },
      ]}
      closeInfo={{ label: 'clear', header: HEADER }}
      onClose={onClose}
      open={entry !== undefined}
      text="‘Auto-update’ ensures your portfolio is regularly updated automatically and securely. 95% investors use auto-update every month!"
      title="Disable auto-update"
      trackingData={{ extraInfo: { label: HEADER } }}
    >
      <TextView type={TextType.Body}>{entry?.email}</TextView>
    </ConfirmSheet>
  );
}
