import type { ComponentType } from 'react';
import type { RouteName, RouteNames } from '@/names/routes';

/** Parameters of a route that is only known at run time. */
export type RouteParams = Record<string, unknown>;

/** For a route that is opened without parameters. */
export type NoParams = Record<string, never>;

/**
 * What each screen is opened with. A feature adds its own beside its rows, in its `routes.ts`:
 *
 *     declare module '@/app/navigation/types' {
 *       interface DeclaredParams {
 *         [R.NEW_FUND_ROUTE]: FundPageParams;
 *       }
 *     }
 */
export interface DeclaredParams {
  [RouteNames.APP_ROUTE]: NoParams;
  [RouteNames.AUTH_ROUTE]: NoParams;
  [RouteNames.KYC_ROUTE]: NoParams;
}

export type ParamsOf<R extends RouteName> = DeclaredParams[R & keyof DeclaredParams];

type UnionToIntersection<Union> = (Union extends unknown ? (one: Union) => void : never) extends (
  all: infer All extends object,
) => void
  ? All
  : never;

type ParamsOfAll<R extends RouteName> = UnionToIntersection<ParamsOf<R>>;

/** The arguments after a route's name: checked if the name is a literal, any object if it may be any route. */
export type ParamArgs<R extends RouteName> = RouteName extends R
  ? [params?: object]
  : NoParams extends ParamsOfAll<R>
    ? [params?: ParamsOfAll<R>]
    : [params: ParamsOfAll<R>];

/** A screen to open later: create it with `destination(name, params)`, open it with `navigate(...destination)`. */
export type Destination = [name: RouteName, params?: object];

/** "willFocus" and "willBlur" are sent before the transition, "didFocus" and "didBlur" after it. */
export type FocusEvent = 'willFocus' | 'didFocus' | 'willBlur' | 'didBlur';

/**
 * Opens and closes screens from outside of them: for pushes, links, toasts and the end of a session. Screens use
 * `useNavigation`.
 */
export interface RootNavigation {
  /**
   * Opens a screen. If the same screen for the same record lies directly below, the user goes back to it, and it gets
   * the parameters; otherwise a new one is stacked, and all others stay open. Only the main screen and the practice
   * portfolio are gone back to from anywhere.
   */
  navigate<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Always stacks a new screen. */
  push<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Replaces the visible screen. */
  replaceTop<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Closes `count` screens from the top, by default one. The lowest screen always stays. */
  popTop(count?: number): void;
}

/**
 * A screen's own navigation handle. `navigate`, `push`, `replace`, `pop` and `popToTop` do nothing unless the screen is
 * the visible one, so a double tap, or a response that arrives after the user has moved on, opens nothing. Use
 * `rootNavigation` for what must happen after the screen has closed, and `replaceTop` and `popTop` for a screen that
 * was opened above this one for its result. After a sign-out all earlier handles are dead.
 *
 * A route is searched from the innermost navigator outwards, then in the other stacks. An unknown name is reported and
 * ignored. Parameters may contain functions, since they are never written to a URL.
 */
export interface Navigation extends RootNavigation {
  /** Replaces this screen. */
  replace<R extends RouteName>(name: R, ...params: ParamArgs<R>): void;
  /** Closes this screen, even if it is covered by another one, which stays open. */
  goBack(): void;
  /** Closes `count` screens, this one included. */
  pop(count?: number): void;
  popToTop(): void;
  getParam<T>(key: string): T | undefined;
  getParam<T>(key: string, fallback: T): T;
  /** Runs `step` now if this screen is visible, otherwise as soon as the user comes back to it. */
  whenFocused(step: () => void): void;
  /** Runs `tell`, which shows a toast, only if this screen is closed or covered: on it the user sees the outcome. */
  ifAway(tell: () => void): void;
  /** Merges `params` into this screen's parameters. */
  setParams(params: RouteParams): void;
  /** Whether this screen is the visible one. */
  isFocused(): boolean;
  canGoBack(): boolean;
  addListener(event: FocusEvent, listener: () => void): { remove(): void };
  /** This screen's route. */
  readonly route: { name: RouteName; key: string; params: RouteParams };
  /** Name of the root route whose stack contains this screen: "APP_ROUTE" in the signed-in app. */
  readonly stackKey: string;
  /** Name of the screen that lies `steps` below this one, by default directly below. */
  below(steps?: number): RouteName | undefined;
  /** Name of the visible screen if it lies directly above this one. */
  above(): RouteName | undefined;
}

/** The stacks under the root. "APP_ROUTE" is the signed-in app, "AUTH_ROUTE" what a visitor sees first. */
export type StackName =
  'APP_ROUTE' | 'AUTH_ROUTE' | 'MOBILE_VERIFICATION_ROUTE_OLD' | 'MOBILE_VERIFICATION_ROUTE' | 'KYC_ROUTE';

export type ScreenName = Exclude<RouteName, 'APP_ROUTE' | 'AUTH_ROUTE' | 'KYC_ROUTE'>;

/** "virtual" is practice money. */
export type FolioType = 'real' | 'virtual';

/** All that the app knows of a screen. With a title the stack draws the header, without one the screen does. */
export interface RouteRow {
  /** Loaded when the screen is first opened: `() => import('./FundPageScreen')`, with the screen as default export. */
  screen: () => Promise<{ default: ComponentType }>;
  /** The screen's name in reports. Analysts count by it, so it never changes. `null`: the screen is not reported. */
  reportedAs: string | null;
  title?: string | ((params: RouteParams) => string);
  /** The screen has no header, so no placeholder for one is shown while its code loads. */
  hasNoHeader?: true;
  /** Which money the screen is about. Without it, the screens below this one decide. */
  folioType?: FolioType;
  /** The stacks that may show the screen, if that is not only the signed-in app. */
  stacks?: readonly [StackName, ...StackName[]];
  /** Parameters that the screen has however it is opened. */
  initialParams?: RouteParams;
}

/** A row of a screen that declares no parameters fails to compile. */
type DeclaredScreen = ScreenName & keyof DeclaredParams;

/** The screens of a feature. Its `routes.ts` exports them, and the shell joins them. */
export type RouteRows = Partial<Record<DeclaredScreen, RouteRow>>;

/** The screens of the real or the practice portfolio. */
export type FolioRows<Money extends FolioType> = Partial<Record<DeclaredScreen, RouteRow & { folioType: Money }>>;
