import type { inFlight } from '@/app/inFlight/inFlight';
import type { Navigation } from '@/app/navigation/types';
import type { RouteName } from '@/names/routes';
import type { TextStore } from '@/platform/store/types';
import type { Schema } from './schema';
import type { Send } from './transport';
import type { Key, RendererFunctionsHandler, Workflow } from './types';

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
