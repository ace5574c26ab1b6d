import Yoga, {
  Align,
  Display,
  Edge,
  Errata,
  FlexDirection,
  Gutter,
  Justify,
  MeasureMode,
  type Node,
  Overflow,
  PositionType,
  Wrap,
} from 'yoga-layout';
import { textOf, type ViewNode } from './viewNode';

export interface Frame {
  /** In the view around it. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** In its window, as long as nothing is scrolled. */
  pageX: number;
  pageY: number;
}

/** Pixels per point. */
export const SCALE = 3;

/** Styles that are numbers, percentages or "auto". */
const LENGTHS = [
  ...['flex', 'flexGrow', 'flexShrink', 'flexBasis', 'aspectRatio'],
  ...['width', 'height', 'minWidth', 'minHeight', 'maxWidth', 'maxHeight'],
];
const KEYWORDS: Record<string, Record<string, unknown>> = {
  flexDirection: FlexDirection,
  flexWrap: Wrap,
  alignItems: Align,
  alignSelf: Align,
  alignContent: Align,
  justifyContent: Justify,
  display: Display,
  overflow: Overflow,
};
const GAPS: Record<string, Gutter> = { gap: Gutter.All, rowGap: Gutter.Row, columnGap: Gutter.Column };
/** Such as "margin", "paddingLeft", "borderTopWidth". */
const AT_EDGE = /^(margin|padding|border)(Horizontal|Vertical|Left|Top|Right|Bottom|Start|End)?(?:Width)?$/;

const capital = (name: string) => name.charAt(0).toUpperCase() + name.slice(1);
/** "flex-start" as "FlexStart", the name in Yoga. */
const keyword = (value: string) => value.split('-').map(capital).join('');

function setStyle(node: Node, props: ViewNode['props']): void {
  // biome-ignore lint/suspicious/noExplicitAny: Yoga has a function for each style.
  const set = (name: string, ...values: unknown[]) => (node as any)[`set${capital(name)}`](...values);
  for (const [name, value] of Object.entries<string>(props)) {
    if (value === undefined || value === null) continue;
    const [, kind, edge = 'All'] = AT_EDGE.exec(name) ?? [];
    if (kind) set(kind, Edge[edge as 'All'], value);
    else if (/^(left|top|right|bottom|start|end)$/.test(name)) set('position', Edge[capital(name) as 'All'], value);
    else if (name === 'position') node.setPositionType(PositionType[keyword(value) as 'Static']);
    else if (name in KEYWORDS) set(name, KEYWORDS[name]![keyword(value)]);
    else if (name in GAPS) set('gap', GAPS[name], value);
    else if (LENGTHS.includes(name)) set(name, value);
  }
}

/** Texts are about as large as on a phone: a letter is half as wide as high. */
function measureText(
  node: Node,
  text: string,
  { fontSize = 14, lineHeight = 1.2 * fontSize, numberOfLines }: ViewNode['props'],
) {
  const widths = text.split('\n').map((line) => (line.length * fontSize) / 2);
  node.setMeasureFunc((room, mode) => {
    const most = mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : Math.max(room, 1);
    const lines = widths.reduce((sum, width) => sum + Math.max(1, Math.ceil(width / most)), 0);
    return {
      width: mode === MeasureMode.Exactly ? room : Math.min(most, Math.max(...widths)),
      height: lineHeight * Math.min(lines, numberOfLines || lines),
    };
  });
}

/** Lays out views with Yoga, as React Native does on phones. Each modal has the whole screen. */
export function layOut(views: ViewNode[], screen: { width: number; height: number }) {
  const frames = new Map<number, Frame>();
  const modals: ViewNode[] = [];
  const config = Yoga.Config.create();
  config.setPointScaleFactor(SCALE);
  config.setErrata(Errata.All);

  const build = (view: ViewNode): Node => {
    const { name, props, children } = view;
    const node = Yoga.Node.create(config);
    setStyle(node, name === 'RCTModalHostView' ? { position: 'absolute' } : props);
    if (name === 'RCTModalHostView') modals.push(view);
    else if (name === 'RCTText') measureText(node, textOf(view), props);
    else if (name === 'AndroidTextInput') measureText(node, props.text || props.placeholder || ' ', props);
    else if (name !== 'RNSVGSvgViewAndroid') {
      for (const [place, child] of children.entries()) node.insertChild(build(child), place);
    }
    return node;
  };
  const read = (view: ViewNode, node: Node, around = { pageX: 0, pageY: 0 }) => {
    const { left: x, top: y, width, height } = node.getComputedLayout();
    const frame = { x, y, width, height, pageX: around.pageX + x, pageY: around.pageY + y };
    frames.set(view.tag, frame);
    for (let place = 0; place < node.getChildCount(); place += 1) {
      read(view.children[place]!, node.getChild(place), frame);
    }
  };
  const layOutWindow = (children: ViewNode[]) => {
    const window = Yoga.Node.create(config);
    for (const [place, view] of children.entries()) window.insertChild(build(view), place);
    window.calculateLayout(screen.width, screen.height);
    for (const [place, view] of children.entries()) read(view, window.getChild(place));
    window.freeRecursive();
  };
  layOutWindow(views);
  for (const { children } of modals) layOutWindow(children);
  Yoga.Config.destroy(config);
  return frames;
}
