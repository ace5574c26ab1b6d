import type { Value } from './engine';
import { type Frame, layOut } from './layout';
import type { ViewNode } from './viewNode';

type Handler = (handle: unknown, type: string, event: object) => void;
type Measured = (...numbers: number[]) => void;

export const SCREEN = { width: 360, height: 780 };
/** Heights of the phone's status bar, and of its bar with three buttons. */
const BARS = { top: 32, bottom: 48 };

const EMPTY: Frame = { x: 0, y: 0, width: 0, height: 0, pageX: 0, pageY: 0 };

/** Replaces React Native's native renderer: keeps the tree of views that the scripts create, and sends events back. */
export class Views {
  private roots = new Map<number, ViewNode[]>();
  private handler: Handler = () => undefined;
  /** Empty after a change, until somebody asks for them. */
  private frames: Map<number, Frame> | undefined;
  private toldSizes = new Map<number, string>();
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
    const all: ViewNode[] = [];
    const add = (node: ViewNode) => {
      all.push(node);
      node.children.forEach(add);
    };
    for (const root of this.roots.values()) root.forEach(add);
    return all;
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
    this.frames = undefined;
    this.later(() => this.sendSizes());
    this.later(() => this.onDrawn());
  }

  frameOf({ tag }: ViewNode): Frame {
    this.frames ??= layOut([...this.roots.values()].flat(), SCREEN);
    return this.frames.get(tag) ?? EMPTY;
  }

  private sendSizes(): void {
    for (const node of this.all()) {
      const isRoom = node.name === 'RNCSafeAreaProvider';
      if (!node.props?.onLayout && !isRoom) continue;
      const { x, y, width, height } = this.frameOf(node);
      const layout = { x, y, width, height };
      if (this.toldSizes.get(node.tag) === JSON.stringify(layout)) continue;
      this.toldSizes.set(node.tag, JSON.stringify(layout));
      if (isRoom) this.emit(node, 'topInsetsChange', { insets: { ...BARS, left: 0, right: 0 }, frame: layout });
      this.emit(node, 'topLayout', { layout });
    }
  }

  /** What the scripts ask of an element. React Native answers at once. */
  readonly measuring = {
    measure: (node: ViewNode, tell: Measured) => {
      const { x, y, width, height, pageX, pageY } = this.frameOf(node);
      tell(x, y, width, height, pageX, pageY);
    },
    measureInWindow: (node: ViewNode, tell: Measured) => {
      const { pageX, pageY, width, height } = this.frameOf(node);
      tell(pageX, pageY, width, height);
    },
    measureLayout: (node: ViewNode, around: ViewNode, _fail: () => void, tell: Measured) => {
      const [{ pageX, pageY, width, height }, outer] = [this.frameOf(node), this.frameOf(around)];
      tell(pageX - outer.pageX, pageY - outer.pageY, width, height);
    },
    getBoundingClientRect: (node: ViewNode) => {
      const { pageX, pageY, width, height } = this.frameOf(node);
      return [pageX, pageY, width, height];
    },
  };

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
    ...this.measuring,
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
