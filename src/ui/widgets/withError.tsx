import { type ComponentType, createElement } from 'react';
import { ErrorBoundary } from './ErrorBoundary';

type Named = { displayName?: string; name?: string } | string | undefined;

export function getComponentDisplayName(component: Named): string {
  if (typeof component === 'string') return component || 'Unknown';
  return component?.displayName || component?.name || 'Unknown';
}

export function getDisplayName(
  prefix: string,
  component: Named,
  onName?: (name: string, prefix: string) => void,
): string {
  const name = getComponentDisplayName(component);
  onName?.(name, prefix);
  return `${prefix}(${name})`;
}

/** Properties that every component has by itself; the wrapper keeps its own. */
const NOT_CARRIED = new Set([
  ...['$$typeof', 'type', 'compare', 'render', 'displayName', 'defaultProps', 'propTypes', 'contextType'],
  ...['childContextTypes', 'contextTypes', 'getDefaultProps', 'getDerivedStateFromError', 'getDerivedStateFromProps'],
  ...['name', 'length', 'prototype', 'caller', 'callee', 'arguments', 'arity'],
]);

/**
 * Wraps a component in an error boundary of its own, so that an error in it does not take the rest of the screen with
 * it. Kept, although no screen uses it today.
 */
export function withError<P extends object>(component: ComponentType<P>): ComponentType<P> {
  // biome-ignore lint/correctness/noComponentHookFactories: called once, when a module is loaded
  const Guarded = (props: P) => <ErrorBoundary>{createElement(component, props)}</ErrorBoundary>;
  for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(component))) {
    if (!NOT_CARRIED.has(name)) Object.defineProperty(Guarded, name, member);
  }
  Guarded.displayName = getDisplayName('WithError', component);
  return Guarded;
}
