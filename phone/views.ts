import type { Value } from './engine';

/** A native view. */
export interface ViewNode {
  tag: number;
  name: string;
  // biome-ignore lint/suspicious/noExplicitAny: each kind of view has its own props
  props: any;
  /** React's handle of the view, which events are sent to. */
  handle: unknown;
  children: ViewNode[];
}

type Handler = (handle: unknown, type: string, event: object) => void;
type Measured = (...numbers: number[]) => void;

export const SCREEN = { width: 390, height: 844 };

/**
 * Replaces React Native's native renderer: keeps the tree of views that the scripts create, and sends events back.
 * There is no layout; every view has the size of the screen.
 */
export class Views {
  private roots = new Map<number, ViewNode[]>();
  private handler: Handler = () => undefined;
  private measured = new Set<number>();
  /** Called with each command to a view, such as "focus" or "scrollTo". */
  onCommand: (node: ViewNode, name: string, args: Value[]) => void = () => undefined;
  /** Called after each change of the tree. */
  onDrawn: () => void = () => undefined;

  constructor(
    private readonly later: (task: () => void) => void,
    private readonly onCreated: (name: string, props: ViewNode['props']) => void,
  ) {}

  /** Sends an event. The scripts have handled it when this returns. */
  emit(node: ViewNode, type: string, event: object = {}): void {
    this.handler(node.handle, type, { target: node.tag, ...event });
  }

  all(): ViewNode[] {
    const below = (node: ViewNode): ViewNode[] => [node, ...node.children.flatMap(below)];
    return [...this.roots.values()].flat().flatMap(below);
  }

  find(tag: number): ViewNode | undefined {
    return this.all().find((node) => node.tag === tag);
  }

  /** The views around a view, the outermost first. */
  above(tag: number): ViewNode[] {
    const path = (nodes: ViewNode[]): ViewNode[] | undefined => {
      for (const node of nodes) {
        if (node.tag === tag) return [];
        const below = path(node.children);
        if (below) return [node, ...below];
      }
      return undefined;
    };
    return path([...this.roots.values()].flat()) ?? [];
  }

  private complete(root: number, children: ViewNode[]): void {
    this.roots.set(root, children);
    for (const node of this.all()) {
      const asks = node.props?.onLayout || node.name === 'RNCSafeAreaProvider';
      if (!asks || this.measured.has(node.tag)) continue;
      this.measured.add(node.tag);
      this.later(() => this.sendSize(node));
    }
    this.later(() => this.onDrawn());
  }

  private sendSize(node: ViewNode): void {
    const frame = { x: 0, y: 0, ...SCREEN };
    if (node.name === 'RNCSafeAreaProvider') {
      this.emit(node, 'topInsetsChange', { insets: { top: 24, right: 0, bottom: 0, left: 0 }, frame });
    }
    this.emit(node, 'topLayout', { layout: frame });
  }

  /** The functions that React Native's renderer calls. */
  readonly manager = {
    createNode: (tag: number, name: string, _root: number, props: object, handle: unknown): ViewNode => {
      this.onCreated(name, props);
      return { tag, name, props: { ...props }, handle, children: [] };
    },
    cloneNode: (node: ViewNode): ViewNode => ({ ...node }),
    cloneNodeWithNewChildren: (node: ViewNode, children: ViewNode[] = []): ViewNode => ({ ...node, children }),
    cloneNodeWithNewProps: (node: ViewNode, props: object): ViewNode => ({
      ...node,
      props: { ...node.props, ...props },
    }),
    cloneNodeWithNewChildrenAndProps: (node: ViewNode, first: object, second?: object): ViewNode => {
      const [children, props] = Array.isArray(first) ? [first as ViewNode[], second] : [[], first];
      return { ...node, props: { ...node.props, ...props }, children };
    },
    createChildSet: (): ViewNode[] => [],
    appendChild: (parent: ViewNode, child: ViewNode) => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: ViewNode[], child: ViewNode) => void set.push(child),
    completeRoot: (root: number, set: ViewNode[]) => this.complete(root, set),
    registerEventHandler: (handler: Handler) => {
      this.handler = handler;
    },
    measure: (_node: ViewNode, tell: Measured) => this.later(() => tell(0, 0, SCREEN.width, SCREEN.height, 0, 0)),
    measureLayout: (_node: ViewNode, _of: ViewNode, _fail: () => void, tell: Measured) =>
      this.later(() => tell(0, 0, SCREEN.width, SCREEN.height)),
    getBoundingClientRect: () => [0, 0, SCREEN.width, SCREEN.height],
    getRelativeLayoutMetrics: () => [0, 0, SCREEN.width, SCREEN.height],
    findShadowNodeByTag_DEPRECATED: (tag: number) => this.find(tag) ?? null,
    findNodeAtPoint: () => undefined,
    dispatchCommand: (node: ViewNode, name: string, args: Value[]) =>
      this.later(() => this.onCommand(node, name, args)),
    setNativeProps: (node: ViewNode, props: object) => void Object.assign(node.props, props),
    sendAccessibilityEvent: () => undefined,
    setIsJSResponder: () => undefined,
    configureNextLayoutAnimation: () => undefined,
    compareDocumentPosition: () => 0,
    unstable_DefaultEventPriority: 32,
    unstable_DiscreteEventPriority: 2,
    unstable_ContinuousEventPriority: 8,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => 32,
  };
}
