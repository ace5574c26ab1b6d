import { type ComponentType, createElement, type ReactNode, useLayoutEffect, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';
import { network } from '@/platform/network';
import { logError } from '@/services/errors';

type Load<P> = () => Promise<{ default: ComponentType<P> }>;

interface Fallbacks {
  /** Shown while the code is loading. */
  Waiting?: ComponentType;
  /** Shown if the code could not be loaded; `onReload` tries again. */
  Failed?: ComponentType<{ onReload: () => void }>;
}

type Later<P> = ((props: P) => ReactNode) & {
  /** Loads the code before the component is rendered. */
  preload: () => Promise<void>;
  isLoaded: () => boolean;
};

/**
 * A component whose code is loaded when it is first rendered. It appears as soon as the code is there, while React
 * would show the fallback of a `Suspense` for at least 300 ms. Without `fallbacks` nothing is shown until then or after
 * a failure: leave them out only for decoration.
 */
export function loadedLater<P extends object>(load: Load<P>, fallbacks: Fallbacks = {}): Later<P> {
  let loaded: ComponentType<P> | undefined;
  const preload = async () => {
    loaded ??= (await load()).default;
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once, when a module is loaded
  function Later(props: P) {
    const [stage, setStage] = useState<'loading' | 'loaded' | 'failed'>('loading');
    useLayoutEffect(() => {
      if (stage !== 'loading' || loaded) return;
      preload().then(
        () => setStage('loaded'),
        (failure) => {
          console.warn('A part of the app could not be loaded.', failure);
          if (network.current() !== 'offline') logError(failure, { caughtBy: 'loadedLater' });
          setStage('failed');
        },
      );
    }, [stage]);
    const { Waiting, Failed } = fallbacks;
    if (loaded) return createElement(loaded, props);
    if (stage === 'failed') return Failed ? <Failed onReload={() => setStage('loading')} /> : null;
    return Waiting ? <Waiting /> : null;
  }
  return Object.assign(Later, { preload, isLoaded: () => loaded !== undefined });
}

function ReloadOnReturn({ onReload }: { onReload: () => void }) {
  useOnReturn(onReload);
  return null;
}

/**
 * A sheet whose code is loaded when it first opens. If that fails, it is loaded as soon as the connection or the user
 * is back.
 */
export function openedLater<P extends { open: boolean }>(load: Load<P>): (props: P) => ReactNode {
  const Sheet = loadedLater(load, { Failed: ReloadOnReturn });
  return (props) => (props.open || Sheet.isLoaded() ? createElement(Sheet, props) : null);
}
