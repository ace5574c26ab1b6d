import { OnItsWaySheet } from '@/ui/widgets/OnItsWay';
import type { useEmandate } from './useEmandate';

/** Whoever leaves while a mandate is begun gets none; while it is completed they are told of it. */
export const MandateProgress = ({ mandate }: { mandate: ReturnType<typeof useEmandate> }) => (
  <OnItsWaySheet
    checking="Checking your mandate"
    sending={mandate.isCreating ? 'Creating E-Mandate...' : 'Almost done...'}
    stage={mandate.stage}
  />
);
