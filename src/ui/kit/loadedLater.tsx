import { type ComponentType, createElement, type ReactNode, useLayoutEffect, useState } from 'react';

type Load<P> = () => Promise<{ default: ComponentType<P> }>;

interface Meanwhile {
  /** Stands there until the piece has come. */
  Waiting?: ComponentType;
  /** Stands in place of a piece that did not come, and can ask for it again. */
  Failed?: ComponentType<{ onReload: () => void }>;
}

type Later<P> = ((props: P) => ReactNode) & {
  /** Begins to load the piece before it is drawn. */
  ahead: () => Promise<void>;
};

/**
 * A piece whose code comes when it is first drawn, and is drawn the moment it is there: React would leave the stand-in
 * of a `Suspense` in place for 300 ms. Without `meanwhile` the piece only decorates, and may stay away.
 */
export function loadedLater<P extends object>(load: Load<P>, meanwhile: Meanwhile = {}): Later<P> {
  let loaded: ComponentType<P> | undefined;
  const ahead = async () => {
    loaded ??= (await load()).default;
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once, where a module is loaded
  function Later(props: P) {
    const [stage, setStage] = useState<'loading' | 'loaded' | 'failed'>('loading');
    useLayoutEffect(() => {
      if (stage !== 'loading' || loaded) return;
      ahead().then(
        () => setStage('loaded'),
        (failure) => {
          console.warn('A part of the app could not be loaded.', failure);
          setStage('failed');
        },
      );
    }, [stage]);
    const { Waiting, Failed } = meanwhile;
    if (loaded) return createElement(loaded, props);
    if (stage === 'failed') return Failed ? <Failed onReload={() => setStage('loading')} /> : null;
    return Waiting ? <Waiting /> : null;
  }
  return Object.assign(Later, { ahead });
}
