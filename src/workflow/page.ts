import type { inFlight } from '@/app/inFlight/inFlight';
import type { Navigation, RouteParams } from '@/app/navigation/types';
import type { RouteName } from '@/names/routes';
import type { TextStore } from '@/platform/store/types';
import type { PassedData } from './listRecords';
import type { RecordList, Schema } from './schema';
import type { ServerState } from './serverState';
import type { Send } from './transport';
import type { Canvas, Key, RendererFunctionsHandler, Workflow } from './types';

/** What a runtime needs from the app around it. */
export interface Host {
  workflow: Workflow;
  schema: Schema;
  send: Send;
  navigation: Pick<
    Navigation,
    'navigate' | 'push' | 'replace' | 'below' | 'goBack' | 'popToTop' | 'isFocused' | 'addListener'
  >;
  /** Route that shows a canvas of its own: opened with {`initialRoute`: its name}. */
  appRouteId: RouteName;
  rendererFunctionsHandler: RendererFunctionsHandler;
  /** Window width. */
  width: number;
  /** `about` is any value by which `dismissToast` finds the toast again. */
  toast(text: string, about?: unknown): void;
  dismissToast(about: unknown): void;
  onCaughtError?: (error: Error, message: string) => void;
  /** Phones may end the app while a long task is under way. */
  inFlight?: Pick<typeof inFlight, 'begin' | 'update' | 'forget'>;
  localStorage?: Pick<TextStore, 'get' | 'set' | 'remove'>;
  /** Node of the server's validation result, read with every canvas while enabled. */
  validationDetails?: { graphqlNode: Key; isEnabled: boolean };
  now?: () => Date;
  /** For a canvas that only shows data: it is read again whenever the user comes back to its screen. */
  readonly readsOnFocus?: boolean;
}

/** A canvas, and what the server had when it was read. */
export interface Reading {
  readonly definition: Canvas;
  readonly serverState: ServerState;
}

export interface DrawOptions {
  typedSince?: number;
  cameBackFrom?: string;
  /** If the canvas can't be read, the one that is shown stays. */
  staysOnFailure?: boolean;
}

/** The route that a drawing stands on, as the drawing and its actions know it. */
export interface Page {
  readonly host: Host;
  readonly passed: PassedData;
  /** The drawing has changed, so the screen renders it again. */
  changed(): void;
  report(error: unknown, message?: string): void;
  /** All records of a list, with their plain fields. */
  readList(list: RecordList): Promise<unknown[]>;
  /** What the server has now for the canvas's nodes below these. */
  readBelow(canvas: Canvas, keys: readonly Key[]): Promise<unknown>;
  keepOnDevice(key: Key, value: unknown): void;

  /** Draws a canvas in place of this one, or this one again. */
  draw(canvasName: string, options?: DrawOptions): Promise<void>;
  cameBack(): Promise<void>;
  isStillCurrent(reading: Reading, nodes: readonly Key[]): Promise<boolean>;
  /** Opens a canvas on a route of its own. */
  push(canvasName: string): void;
  /** Opens a screen of the app. */
  exit(route: RouteName, params: RouteParams, isReplacing: boolean): void;
  goBack(): void;
  clearStack(): void;
}
