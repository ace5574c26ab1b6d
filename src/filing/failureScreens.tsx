import type { Navigation } from '@/app/navigation/types';
import { storeReview } from '@/platform/storeReview';
import { ResultPage } from '@/ui/widgets/ResultPage';
import { fetchAndStoreFilingWorkflow } from './fetchWorkflow';

/** Shown if the workflow could not be fetched. "Go Back" fetches it again for the next visit. */
export const fetchWorkflowFailureScreen = (navigation: Pick<Navigation, 'goBack'>, sid: string) => (
  <ResultPage
    is="failed"
    title="There was some difficulty in pulling your ITR details. Please retry after sometime."
    ways={[
      {
        label: 'Go Back',
        onPress() {
          void fetchAndStoreFilingWorkflow(sid);
          navigation.goBack();
        },
      },
    ]}
  />
);

/** For a workflow that needs a newer app. */
export const updateNeededScreen = (navigation: Pick<Navigation, 'goBack'>) => (
  <ResultPage
    drawing="went-wrong"
    is="waiting"
    title="Please update the app to continue filing"
    ways={[
      { label: 'Update', onPress: () => void storeReview.openStorePage() },
      { label: 'Go back', onPress: () => navigation.goBack() },
    ]}
  />
);
