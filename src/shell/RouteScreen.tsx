import { ReturnsContext } from '@/api/onReturn';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useScreenReturns } from '@/app/navigation/useScreenReturns';
import { HandledEdgesContext } from '@/ui/kit/safeArea';
import { findRoute } from './routes';
import { ScreenFrame } from './ScreenFrame';
import { StackHeader } from './StackHeader';

/** The header already leaves room for the status bar. */
const BELOW_HEADER = { top: true, bottom: false };

/** The component of every route: renders the feature's screen for it, below the stack's header if it has a title. */
export function RouteScreen() {
  return (
    <ReturnsContext value={useScreenReturns()}>
      <ScreenFrame>
        <NamedScreen />
      </ScreenFrame>
    </ReturnsContext>
  );
}

function NamedScreen() {
  const { name } = useNavigation().route;
  const params = useParams();
  const found = findRoute(name);
  if (!found) throw new Error(`No feature has a screen for "${name}".`);
  const { title, Screen } = found;
  if (title === undefined) return <Screen />;
  return (
    <>
      <StackHeader title={typeof title === 'string' ? title : title(params)} />
      <HandledEdgesContext.Provider value={BELOW_HEADER}>
        <Screen />
      </HandledEdgesContext.Provider>
    </>
  );
}
