import { useNavigation } from '@/app/navigation/useNavigation';
import { FilingRuntime } from './FilingRuntime';
import { FilingWaiting } from './FilingWaiting';
import { fetchWorkflowFailureScreen } from './failureScreens';
import { Canvases } from './names';
import { TaxFilingEntry } from './TaxFilingEntry';
import { useFilingWorkflow } from './useFilingWorkflow';

/**
 * The dashboard of the tax return, for use inside another screen. If the workflow has no such canvas, a card that opens
 * the return.
 */
export default function FilingDashboard() {
  const navigation = useNavigation();
  const loaded = useFilingWorkflow();
  if (!loaded) return <FilingWaiting />;
  if (loaded.error) return fetchWorkflowFailureScreen(navigation, loaded.sid);
  const isKnown = loaded.workflow.sketch.canvases.some(({ name }) => name === Canvases.unifiedDashboard);
  return isKnown ? (
    <FilingRuntime initialRoute={Canvases.unifiedDashboard} loaded={loaded} readsOnFocus />
  ) : (
    <TaxFilingEntry />
  );
}
