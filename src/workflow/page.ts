import type { RouteParams } from '@/app/navigation/types';
import type { RouteName } from '@/names/routes';
import type { CanvasReader } from './canvasReader';
import type { Host } from './host';
import type { PassedData } from './listRecords';
import type { Key } from './types';

export interface DrawOptions {
  /** If the canvas is shown already: what the user has typed since is kept. */
  typedSince?: number;
  /** The canvas from which the user has come back. Then all unsaved input is kept. */
  cameBackFrom?: string;
  /** If the canvas can't be read, the one that is shown stays. */
  staysOnFailure?: boolean;
}

/** The route that a drawing stands on, as the drawing and its actions know it. */
export interface Page {
  readonly host: Host;
  readonly passed: PassedData;
  readonly reader: CanvasReader;
  /** The drawing has changed, so the screen renders it again. */
  changed(): void;
  report(error: unknown, message?: string): void;
  keepOnDevice(key: Key, value: unknown): void;

  /** Draws a canvas in place of this one, or this one again. */
  draw(canvasName: string, options?: DrawOptions): Promise<void>;
  /** The data may have changed elsewhere: reads it again, and keeps what the user has typed. */
  bringUpToDate(): Promise<void>;
  /** Opens a canvas on a route of its own. */
  push(canvasName: string): void;
  /** Opens a screen of the app. */
  exit(route: RouteName, params: RouteParams, isReplacing: boolean): void;
  goBack(): void;
  clearStack(): void;
}
