import { endSession } from '@/services/sessionSpan';
import { eachComponent, getComponentSignature } from '../components';
import { type InitialRoute, Runtime } from '../runtime';
import { Schema } from '../schema';
import { Context } from '../stores';
import type { Component, ComponentOf, RendererFunctionsHandler, Workflow } from '../types';
import { introspection, Server } from './server';

/** What the app seeds before a workflow runs. */
const seeds = {
  financialYear: 2022,
  entityIndex: 0,
  zero: 0,
  zeroString: '0',
  one: 1,
  null: null,
  empty: '',
  trueConstant: true,
};

/** Waits until everything has settled that needs no timer, such as requests to the server in memory. */
export async function settle(): Promise<void> {
  for (let turn = 0; turn < 200; turn++) await Promise.resolve();
}

/** A runtime on a stack of routes, with a server in memory, and without a screen. */
export class Stage {
  readonly server = new Server();
  readonly toasts: string[] = [];
  /** The texts of those toasts that were dismissed. */
  readonly dismissed: string[] = [];
  readonly errors: string[] = [];
  /** What the canvases did to the app's routes. */
  readonly moves: unknown[][] = [];
  /** Calls of renderer functions by name and arguments. */
  readonly calls: unknown[][] = [];
  functions: { [name: string]: RendererFunctionsHandler } = {};
  /** Nothing lies below the canvas, as on a tab of the main screen. */
  isFirstRoute = false;
  /** What each of the toasts is about. */
  private readonly abouts: unknown[] = [];
  private readonly waiting = new Set<() => void>();
  /** Whether a route of the app lies over the canvas. */
  private isCovered = false;
  private readonly routes: { runtime: Runtime; end: () => void }[] = [];

  constructor(private readonly workflow: Workflow) {
    endSession();
    for (const [key, value] of Object.entries(seeds)) Context.setGlobalContext(key, value);
  }

  async open(initialRoute?: InitialRoute): Promise<this> {
    const { server } = this;
    const runtime: Runtime = new Runtime({
      workflow: this.workflow,
      schema: new Schema(introspection, (error) => this.errors.push(error.message)),
      send: server.send,
      appRouteId: 'FILING_ROUTE',
      width: 360,
      validationDetails: { graphqlNode: 'user.baseEntity.validation.validationResult', isEnabled: true },
      toast: (text, about) => {
        this.toasts.push(text);
        this.abouts.push(about);
      },
      dismissToast: (about) => this.dismissed.push(...this.toasts.filter((_, place) => this.abouts[place] === about)),
      onCaughtError: (error, message) =>
        this.errors.push(message === error.message ? message : `${message}: ${error.message}`),
      rendererFunctionsHandler: (instance, action, component) => {
        this.calls.push([action.functionName, ...(action.functionArguments ?? [])]);
        return this.functions[action.functionName]?.(instance, action, component);
      },
      navigation: {
        push: (name: string, params?: { initialRoute?: string }) => {
          this.moves.push(['push', name, params]);
          if (name === 'FILING_ROUTE') void this.open(params?.initialRoute);
        },
        navigate: (name: string, params?: object) => void this.moves.push(['navigate', name, params]),
        replace: (name: string, params?: object) => void this.moves.push(['replace', name, params]),
        below: () => (this.isFirstRoute ? undefined : 'MAIN_ROUTE'),
        isFocused: () => this.runtime === runtime && !this.isCovered,
        addListener: (_, listener) => {
          this.waiting.add(listener);
          return { remove: () => this.waiting.delete(listener) };
        },
        goBack: () => {
          this.moves.push(['goBack']);
          this.routes.pop()?.end();
        },
        popToTop: () => {
          this.moves.push(['popToTop']);
          while (this.routes.length > 1) this.routes.pop()?.end();
        },
      },
      now: () => new Date(2022, 7, 5),
    });
    this.routes.push({ runtime, end: runtime.mount(initialRoute) });
    await settle();
    return this;
  }

  async cover(isCovered: boolean): Promise<void> {
    this.isCovered = isCovered;
    if (!isCovered) for (const listener of [...this.waiting]) listener();
    await settle();
  }

  /** The device's back button. */
  async leave(): Promise<void> {
    this.routes.pop()?.end();
    await settle();
  }

  get runtime(): Runtime {
    return (this.routes.at(-1) as { runtime: Runtime }).runtime;
  }

  get drawing() {
    const { drawing } = this.runtime.display.getView();
    if (!drawing) throw new Error('Nothing is drawn');
    return drawing;
  }

  get<T extends Component['componentType']>(name: string, _type?: T): ComponentOf<T> {
    const found = getComponentSignature(this.drawing.canvas, name);
    if (!found) throw new Error(`"${name}" is not on the canvas`);
    return found as ComponentOf<T>;
  }

  has(name: string): boolean {
    return getComponentSignature(this.drawing.canvas, name) !== undefined;
  }

  /** All texts of the canvas in their order. */
  get texts(): string[] {
    const texts = [...eachComponent(this.drawing.canvas)].filter(({ componentType }) => componentType === 'Text');
    return texts.map((text) => (text as ComponentOf<'Text'>).value ?? '');
  }

  async press(name: string): Promise<void> {
    void this.drawing.press(this.get(name));
    await settle();
  }

  async type(name: string, text: string): Promise<void> {
    void this.drawing.type(this.get(name, 'Field'), text);
    await settle();
  }
}
