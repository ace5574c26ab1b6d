import { writeMailToInvest } from '@/services/writeMail';
import { NeedHelp } from '@/ui/widgets/NeedHelp';

/** The foot of every screen on the way to an import. */
export const EmailUs = ({ onPress = writeMailToInvest }: { onPress?: () => void }) => (
  <NeedHelp link="Email us" onPress={onPress} question="Need Help?" />
);
