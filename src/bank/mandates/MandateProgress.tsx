import { OnItsWaySheet } from '@/ui/widgets/OnItsWay';
import type { useEmandate } from './useEmandate';

/**
 * The progress of a mandate. If the user leaves while it is created, none is set up. If they leave while it is
 * completed, a toast tells them the outcome.
 */
export const MandateProgress = ({ mandate }: { mandate: ReturnType<typeof useEmandate> }) => (
  <OnItsWaySheet
    checking="Checking your mandate"
    sending={mandate.isCreating ? 'Creating E-Mandate...' : 'Almost done...'}
    stage={mandate.stage}
  />
);
