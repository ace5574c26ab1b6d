import { ReturnsContext } from '@/api/onReturn';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { useReturns } from '@/app/navigation/useReturns';
import { HandledEdgesContext } from '@/ui/kit/safeArea';
import { findRoute } from './routes';
import { ScreenFrame } from './ScreenFrame';
import { StackHeader } from './StackHeader';

/** The header has kept clear of the system's bar already. */
const BELOW_HEADER = { top: true, bottom: false };

/** Stands behind every route name: the screen that a feature gives for it, under the stack's header if it wants one. */
export function RouteScreen() {
  return (
    <ReturnsContext value={useReturns()}>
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
