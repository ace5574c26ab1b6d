import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useStorageFetch } from '@/app/reading/useStorageFetch';
import { signInRoute } from '@/app/session/signInRoute';
import { AUTH_KEY } from '@/names/storageKeys';
import { logError } from '@/services/errors';
import { Header } from '@/ui/kit';
import { Version } from '@/workflow/names';
import type { InitialRoute } from '@/workflow/runtime';
import { BackGuard } from './BackGuard';
import { FilingRuntime } from './FilingRuntime';
import { FilingWaiting } from './FilingWaiting';
import { fetchWorkflowFailureScreen, updateNeededScreen } from './failureScreens';
import { Canvases } from './names';
import { useFilingWorkflow } from './useFilingWorkflow';

export interface FilingRouteParams {
  /** Name of the first canvas, or that name with data for it. Default: the workflow's first canvas. */
  initialRoute?: InitialRoute;
  /** The back button leaves without a question. */
  ignoreBackAlert?: boolean;
  canvasId?: string;
}

const reportCaught = (error: Error, message: string) => logError(error, { message });

/** The screen of the tax return: runs the filing workflow from the canvas that it is opened with. */
export default function FilingApp() {
  const navigation = useNavigation();
  const { height, width } = useWindowDimensions();
  const { initialRoute, ignoreBackAlert } = useParams<'FILING_ROUTE'>();
  const { loading, value: session } = useStorageFetch<string | null>(AUTH_KEY, null);
  const isVisitor = !loading && !session;
  const loaded = useFilingWorkflow();
  useEffect(() => {
    if (isVisitor) navigation.whenFocused(() => navigation.replace(signInRoute()));
  }, [isVisitor, navigation]);

  // Without a title: each page of the return has its own, and a title that changes while the page loads is disturbing.
  const header = <Header elevated={false} onBackPress={navigation.goBack} showBackbutton />;
  if (!loaded || isVisitor) return <FilingWaiting header={header} />;
  const { workflow, sid, error } = loaded;
  if (error) return fetchWorkflowFailureScreen(navigation, sid);
  if ((workflow.sketch.minKestrilVersion ?? 0) > Version) return updateNeededScreen(navigation);

  const first = typeof initialRoute === 'object' ? initialRoute[0] : initialRoute;
  return (
    <>
      <FilingRuntime
        deviceInfo={{ height, width }}
        header={header}
        initialRoute={initialRoute}
        loaded={loaded}
        onCaughtError={reportCaught}
      />
      {!ignoreBackAlert && first !== Canvases.lifeCycleReturnsTracker && <BackGuard />}
    </>
  );
}
