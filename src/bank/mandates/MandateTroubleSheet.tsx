import { ConfirmSheet } from '@/ui/widgets/ConfirmSheet';
import type { MandateTrouble } from './useEmandate';

const TEXTS: Record<MandateTrouble, { title: string; text: string }> = {
  left: { title: 'Mandate failed', text: 'Click to retry mandate' },
  unknown: {
    title: 'Mandate not confirmed yet',
    text: 'We do not know yet whether your mandate is set up. Click to ask again and, if need be, to go on where you were.',
  },
};

interface Props {
  trouble: MandateTrouble | undefined;
  onRetry: () => void;
  onClose: () => void;
}

/** Shown if setting up a mandate has stopped half-way. A retry continues from there. */
export const MandateTroubleSheet = ({ trouble, onRetry, onClose }: Props) => (
  <ConfirmSheet
    actions={[
      { label: 'Cancel', onPress: onClose },
      { label: 'Retry', onPress: onRetry },
    ]}
    onClose={onClose}
    open={trouble !== undefined}
    {...TEXTS[trouble ?? 'left']}
    trackingData={{ extraInfo: { label: 'E-mandate' } }}
  />
);
