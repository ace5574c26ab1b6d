import { TextView } from '@/ui/kit';
import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';

const nothing = () => undefined;

export const OpenQuestion = () => (
  <>
    <TextView>Behind the question</TextView>
    <ConfirmSheet
      actions={[
        { label: 'No, thanks', onPress: nothing },
        { label: 'Make Primary', onPress: nothing },
      ]}
      onClose={nothing}
      open
      text="Your investments in new SIPs and new funds will be linked to primary bank account"
      title="Are you sure you want to change your primary bank account?"
    />
  </>
);
