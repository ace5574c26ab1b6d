import type { ComponentType } from 'react';
import type { RouteName, RouteNames } from '@/names/routes';

/** Parameters of a route that is only known at run time, or that nobody has declared yet. */
export type RouteParams = Record<string, unknown>;

/** For a route that is opened without parameters. */
export type NoParams = Record<string, never>;

/**
 * What each screen is opened with. A feature adds its own beside its rows, in its `routes.ts`:
 *
 *     declare module '@/app/navigation/types' {
 *       interface DeclaredParams {
 *         [RouteNames.NEW_FUND_ROUTE]: FundPageParams;
 *       }
 *     }
 */
export interface DeclaredParams {
  [RouteNames.APP_ROUTE]: NoParams;
  [RouteNames.AUTH_ROUTE]: NoParams;
}

export type ParamsOf<R extends RouteName> = R extends keyof DeclaredParams ? DeclaredParams[R] : RouteParams;

type Together<Union> = (Union extends unknown ? (one: Union) => void : never) extends (
  all: infer All extends object,
) => void
  ? All
  : never;

type Asked<R extends RouteName> = Together<R extends keyof DeclaredParams ? DeclaredParams[R] : object>;

/** What stands behind a name: checked where the name is known, free where any route may be meant. */
export type ParamArgs<R extends RouteName> = RouteName extends R
  ? [params?: object]
  : NoParams extends Asked<R>
    ? [params?: Asked<R>]
    : [params: Asked<R>];

/** For code that decides first and opens later: made by `destination(name, params)`, opened by `navigate(...it)`. */
export type Destination = [name: RouteName, params?: object];

/** "willFocus" and "willBlur" come before a transition, "didFocus" and "didBlur" after it. */
export type FocusEvent = 'willFocus' | 'didFocus' | 'willBlur' | 'didBlur';

/**
 * What opens and closes screens wherever the user is: for pushes, links, toasts, the end of a session and steps that
 * end elsewhere than they began. Everybody else uses the handle of their own screen.
 */
export interface RootNavigation {
  /**
   * Opens a screen, and closes nothing that the user has been led away from: one that lies directly below, for the same
   * thing, is returned to and gets the parameters; one further down stays as it is, under the new one. Only the main
   * screen and the practice portfolio are returned to from anywhere.
   */
  navigate<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Always stacks a new screen. */
  push<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Swaps the screen on top. */
  replaceTop<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Closes that many screens from the top, one unless told otherwise; the lowest one stays. */
  popTop(count?: number): void;
}

/**
 * The handle by which a screen opens others. It acts for that screen alone: `navigate`, `push`, `replace`, `pop` and
 * `popToTop` do nothing unless it is the one that the user sees. So a second tap, or an answer that comes when the user
 * has moved on, leads nowhere, and whatever follows on a closed screen is for `rootNavigation`. Flows that borrow
 * screens go on above their own by `replaceTop` and `popTop`. After a sign-out no handle of before does anything.
 *
 * A name is looked for from the innermost active navigator outwards, then in the neighbouring stacks; an unknown name
 * is reported and does nothing. Parameters may hold functions: they are never written to an address.
 */
export interface Navigation extends RootNavigation {
  /** Swaps the caller's own screen. */
  replace<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Closes the caller's own screen, also from under another one, which stays. */
  goBack(): void;
  /** Closes that many screens, the caller's first. */
  pop(count?: number): void;
  popToTop(): void;
  getParam<T>(key: string): T | undefined;
  getParam<T>(key: string, fallback: T): T;
  /** Takes the step that ends a wait once the user sees the caller's screen: now, or when they come back to it. */
  whenFocused(step: () => void): void;
  /** For an outcome that matters to whoever has left or covered the caller's screen: `tell` shows a toast. */
  ifAway(tell: () => void): void;
  /** Merges into the caller's parameters and redraws it. */
  setParams(params: RouteParams): void;
  /** Whether the caller's screen is the one that the user sees. */
  isFocused(): boolean;
  canGoBack(): boolean;
  addListener(event: FocusEvent, listener: () => void): { remove(): void };
  /** The caller's own route. */
  readonly route: { name: RouteName; key: string; params: RouteParams };
  /** Value of the root route whose stack holds the caller: "APP_ROUTE" inside the signed-in app. */
  readonly stackKey: RouteName;
  /** Name of the screen that lies so many steps below the caller's: the next one, unless told otherwise. */
  below(steps?: number): RouteName | undefined;
  /** Name of the screen directly above the caller's while nothing lies over it, for flows that borrow a screen. */
  above(): RouteName | undefined;
}

/**
 * One row of the route table. Each feature exports its rows from its `routes.ts`; the shell joins them.
 * A title gives the stack's own header; without one the screen draws its header itself.
 */
export interface RouteRow {
  name: keyof DeclaredParams;
  /** Loaded when first opened: `() => import('./FundPageScreen')`, a module with the screen as default export. */
  screen: () => Promise<{ default: ComponentType }>;
  title?: string | ((params: RouteParams) => string);
  /** The screen draws none either, so nothing stands there while its code comes. */
  hasNoHeader?: true;
}
