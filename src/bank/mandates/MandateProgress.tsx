import { SavingSheet } from '@/ui/widgets/SavingSheet';
import type { useEmandate } from './useEmandate';

/** Nobody leaves while a mandate is begun or completed: they would not hear what came of it. */
export const MandateProgress = ({ mandate }: { mandate: ReturnType<typeof useEmandate> }) => (
  <SavingSheet
    message={mandate.isCreating ? 'Creating E-Mandate...' : 'Almost done...'}
    open={mandate.isCreating || mandate.isCompleting}
  />
);
