import { type ComponentType, createElement, type ReactNode, useLayoutEffect, useState } from 'react';
import { useOnReturn } from '@/api/onReturn';

type Load<P> = () => Promise<{ default: ComponentType<P> }>;

interface Fallbacks {
  /** Stands there until the piece has come. */
  Waiting?: ComponentType;
  /** Stands in place of a piece that did not come, and can ask for it again. */
  Failed?: ComponentType<{ onReload: () => void }>;
}

type Later<P> = ((props: P) => ReactNode) & {
  /** Begins to load the piece before it is drawn. */
  preload: () => Promise<void>;
  isLoaded: () => boolean;
};

/**
 * A piece whose code comes when it is first drawn, and is drawn the moment it is there: React would leave the stand-in
 * of a `Suspense` in place for 300 ms. Without `meanwhile` the piece only decorates, and may stay away.
 */
export function loadedLater<P extends object>(load: Load<P>, fallbacks: Fallbacks = {}): Later<P> {
  let loaded: ComponentType<P> | undefined;
  const preload = async () => {
    loaded ??= (await load()).default;
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once, where a module is loaded
  function Later(props: P) {
    const [stage, setStage] = useState<'loading' | 'loaded' | 'failed'>('loading');
    useLayoutEffect(() => {
      if (stage !== 'loading' || loaded) return;
      preload().then(
        () => setStage('loaded'),
        (failure) => {
          console.warn('A part of the app could not be loaded.', failure);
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

/** A sheet whose code comes when it is first opened, or, if there is no connection then, as soon as there is one. */
export function openedLater<P extends { open: boolean }>(load: Load<P>): (props: P) => ReactNode {
  const Sheet = loadedLater(load, { Failed: ReloadOnReturn });
  return (props) => (props.open || Sheet.isLoaded() ? createElement(Sheet, props) : null);
}
