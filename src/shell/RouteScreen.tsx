import { Suspense, useReducer } from 'react';
import { useNavigation, useParams } from '@/app/navigation/useNavigation';
import { Loader } from '@/ui/kit';
import { KeptEdges } from '@/ui/kit/safeArea';
import { LoadAgain } from './NotLoaded';
import { findRoute } from './routes';
import { ScreenFrame } from './ScreenFrame';
import { StackHeader } from './StackHeader';

/** The header has kept clear of the system's bar already. */
const BELOW_HEADER = { top: true, bottom: false };

/** Stands behind every route name: the screen that a feature gives for it, under the stack's header if it wants one. */
export function RouteScreen() {
  const [tries, loadAgain] = useReducer((count: number) => count + 1, 0);
  return (
    <ScreenFrame>
      <LoadAgain.Provider value={loadAgain}>
        <NamedScreen key={tries} />
      </LoadAgain.Provider>
    </ScreenFrame>
  );
}

function NamedScreen() {
  const { name } = useNavigation().route;
  const params = useParams();
  const found = findRoute(name);
  if (!found) throw new Error(`No feature has a screen for "${name}".`);
  const { title, Screen } = found;
  const screen = (
    <Suspense fallback={<Loader />}>
      <Screen />
    </Suspense>
  );
  if (title === undefined) return screen;
  return (
    <>
      <StackHeader title={typeof title === 'string' ? title : title(params)} />
      <KeptEdges.Provider value={BELOW_HEADER}>{screen}</KeptEdges.Provider>
    </>
  );
}
