import { type ComponentType, createElement, useEffect, useState } from 'react';

/**
 * A piece that only decorates, loaded when it is first drawn. Unlike `lazy` it does not wait until nothing else moves
 * on the screen, and a piece that can't be loaded stays away instead of taking its screen with it.
 */
export function loadedLater<P extends object>(load: () => Promise<{ default: ComponentType<P> }>): ComponentType<P> {
  let loaded: ComponentType<P> | undefined;
  // biome-ignore lint/correctness/noComponentHookFactories: called once, where a module is loaded
  return function Later(props: P) {
    const [, redraw] = useState(false);
    useEffect(() => {
      if (loaded) return;
      load()
        .then((module) => {
          loaded = module.default;
          redraw(true);
        })
        .catch(console.debug);
    }, []);
    return loaded ? createElement(loaded, props) : null;
  };
}
