import type { ComponentType } from 'react';
import type { RouteName } from '@/names/routes';

export type RouteParams = Record<string, unknown>;

/** "willFocus" and "willBlur" come before a transition, "didFocus" and "didBlur" after it. */
export type FocusEvent = 'willFocus' | 'didFocus' | 'willBlur' | 'didBlur';

/**
 * The handle by which a screen opens others. A name is looked for from the innermost active navigator outwards,
 * then in the neighbouring stacks; an unknown name is reported and does nothing. Parameters may hold functions:
 * they are never written to an address.
 */
export interface Navigation {
  /** Returns to an open screen of that name and merges its parameters, else opens it. */
  navigate(name: RouteName, params?: RouteParams): void;
  /** Always stacks a new screen. */
  push(name: RouteName, params?: RouteParams): void;
  /** Swaps the caller's own screen. */
  replace(name: RouteName, params?: RouteParams): void;
  /** Swaps the screen on top, whoever calls. */
  replaceTop(name: RouteName, params?: RouteParams): void;
  /** Closes the screen on top, whoever calls. */
  popTop(): void;
  /** Closes the caller's screen and whatever lies above it. */
  goBack(): void;
  /** Closes that many screens from the top. */
  pop(count?: number): void;
  popToTop(): void;
  getParam<T>(key: string): T | undefined;
  getParam<T>(key: string, fallback: T): T;
  /** Merges into the caller's parameters and redraws it. */
  setParams(params: RouteParams): void;
  isFocused(): boolean;
  canGoBack(): boolean;
  addListener(event: FocusEvent, listener: () => void): { remove(): void };
  /** The caller's own route. */
  readonly route: { name: RouteName; key: string; params: RouteParams };
  /** Value of the root route whose stack holds the caller: "APP_ROUTE" inside the signed-in app. */
  readonly stackKey: RouteName;
  /** Names of the screens directly below and above the caller's, for flows that borrow a screen. */
  below(): RouteName | undefined;
  above(): RouteName | undefined;
}

/**
 * One row of the route table. Each feature exports its rows from its `routes.ts`; the shell joins them.
 * A title gives the stack's own header; without one the screen draws its header itself.
 */
export interface RouteRow {
  name: RouteName;
  /** Loaded when first opened: `() => import('./FundPageScreen')`, a module with the screen as default export. */
  screen: () => Promise<{ default: ComponentType }>;
  title?: string | ((params: RouteParams) => string);
}
