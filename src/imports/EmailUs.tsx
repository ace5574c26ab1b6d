import { writeMailToInvest } from '@/services/writeMail';
import { NeedHelp } from '@/ui/widgets/NeedHelp';

/** Link to the support, at the bottom of the import screens. */
export const EmailUs = ({ onPress = writeMailToInvest }: { onPress?: () => void }) => (
  <NeedHelp link="Email us" onPress={onPress} question="Need Help?" />
);
