import { useSaveUserEmailAuthDetailsMutation } from '@/api/documents/imports.generated';
import { toast } from '@/platform/toast';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import type { ImportEntry } from './importHistory';

const ABOUT = { extraInfo: { header: 'Disabling auto track confirmation' } };

interface Props {
  /** The mailbox in question; the sheet is open while there is one. */
  entry: ImportEntry | undefined;
  onClose: () => void;
  onDisabled: () => void;
}

export function DisableAutoUpdateSheet({ entry, onClose, onDisabled }: Props) {
  const [save] = useSaveUserEmailAuthDetailsMutation();
  const disable = async () => {
    onClose();
    try {
      const { data } = await save({ variables: { autoTrackingEnabled: false, email: entry?.email } });
      if (!data?.saveUserEmailAuthDetails?.success) throw new Error('The mailbox is still tracked');
      toast.show({ text: 'Successfully disabled auto-update' });
      onDisabled();
    } catch (error) {
      console.debug('auto-update', error);
      toast.show({ text: 'Something wrong happened!' });
    }
  };
  return (
    <ConfirmSheet
      actions={[
        { label: 'Disable anyway', onPress: disable, trackingData: ABOUT },
        { label: 'Keep it enabled', onPress: onClose, trackingData: ABOUT },
      ]}
      onClose={onClose}
      open={entry !== undefined}
      text="‘Auto-update’ ensures your portfolio is regularly updated automatically and securely. 95% investors use auto-update every month!"
      title="Disable auto-update"
      trackingData={{ extraInfo: { label: 'Disabling auto track confirmation' } }}
    />
  );
}
