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

/** Members that React and the language give every component; a wrapper has its own. */
const NOT_CARRIED = new Set([
  ...['$$typeof', 'type', 'compare', 'render', 'displayName', 'defaultProps', 'propTypes', 'contextType'],
  ...['childContextTypes', 'contextTypes', 'getDefaultProps', 'getDerivedStateFromError', 'getDerivedStateFromProps'],
  ...['name', 'length', 'prototype', 'caller', 'callee', 'arguments', 'arity'],
]);

/** The component in an error boundary of its own: its failure leaves the rest of the screen standing. */
export function withError<P extends object>(component: ComponentType<P>): ComponentType<P> {
  // biome-ignore lint/correctness/noComponentHookFactories: callers wrap once, where a module is loaded
  const Guarded = (props: P) => <ErrorBoundary>{createElement(component, props)}</ErrorBoundary>;
  for (const [name, member] of Object.entries(Object.getOwnPropertyDescriptors(component))) {
    if (!NOT_CARRIED.has(name)) Object.defineProperty(Guarded, name, member);
  }
  Guarded.displayName = getDisplayName('WithError', component);
  return Guarded;
}
