import { ScreenRefetchContext } from '@/api/onReturn';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useScreenRefetch } from '@/app/navigation/useScreenRefetch';
import { HandledEdgesContext } from '@/ui/kit/safeArea';
import { ErrorBoundary } from '@/ui/widgets/ErrorBoundary';
import { ErrorLoadingPage, type ErrorLoadingPageProps } from '@/ui/widgets/ErrorLoadingPage';
import { ScreenFrame } from './ScreenFrame';
import { StackHeader } from './StackHeader';
import { findRoute } from './screens';

/** The header already leaves room for the status bar. */
const BELOW_HEADER = { top: true, bottom: false };

/** Shown instead of a screen with its own header that can't be rendered. */
const FailedScreen = (props: ErrorLoadingPageProps) => (
  <ErrorLoadingPage {...props} header={<StackHeader title="" />} />
);

/** The component of every route: renders the feature's screen for it, below the stack's header if it has a title. */
export function RouteScreen() {
  return (
    <ScreenRefetchContext value={useScreenRefetch()}>
      <ScreenFrame>
        <NamedScreen />
      </ScreenFrame>
    </ScreenRefetchContext>
  );
}

function NamedScreen() {
  const { name } = useNavigation().route;
  const params = useParams();
  const found = findRoute(name);
  if (!found) throw new Error(`No feature has a screen for "${name}".`);
  const { title, Screen } = found;
  const screen = (
    <ErrorBoundary Failed={title === undefined ? FailedScreen : ErrorLoadingPage}>
      <Screen />
    </ErrorBoundary>
  );
  if (title === undefined) return screen;
  return (
    <>
      <StackHeader title={typeof title === 'string' ? title : title(params)} />
      <HandledEdgesContext.Provider value={BELOW_HEADER}>{screen}</HandledEdgesContext.Provider>
    </>
  );
}
