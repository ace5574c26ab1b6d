import { objectsIn } from './canvasObjects';
import { findComponent, isComponent, mapComponents } from './components';
import type { Host } from './host';
import { editsRecord } from './listRecords';
import { Event } from './names';
import { isSupported } from './paint';
import type { RecordList, Schema } from './schema';
import type { Canvas, Component, Context, Header, Key, Section, TextComponent } from './types';

// What the runtime has to know about a canvas before it draws it.

export interface CanvasFacts {
  definition: Canvas;
  header?: Header;
  /** The context of its header, and its own. */
  contexts: Context[];
  /** All nodes that it reads. */
  nodes: Key[];
  /** The list, if it edits a record of one. */
  list?: RecordList;
}

/** The nodes of all inputs, including those that an action may add to the canvas later. */
function* inputNodes(part: unknown): Generator<Key> {
  if (typeof part !== 'object' || part === null) return;
  if (isComponent(part)) {
    if (!isSupported(part)) return;
    if ('node' in part && !part.isNotGraphType) yield part.node;
  }
  for (const inner of Object.values(part)) yield* inputNodes(inner);
}

/** The records that a canvas saves. */
function* savedRecords(part: unknown): Generator<Key> {
  if (typeof part !== 'object' || part === null) return;
  if ('rootNode' in part && typeof part.rootNode === 'string') yield part.rootNode;
  for (const inner of Object.values(part)) yield* savedRecords(inner);
}

/** Whether painting the canvas has a side effect, such as sending a code. It must then not be painted without need. */
export const hasRenderSideEffect = (canvas: Canvas): boolean =>
  [...objectsIn(canvas)].some(({ actionType, triggerOn }) => {
    return actionType === 'RendererFunction' && triggerOn === Event.Render;
  });

/** Whether the canvas has inputs for data of the return. */
export const isForm = ({ components }: Canvas): boolean => !inputNodes(components).next().done;

/** Whether the canvas shows sums of amounts that are entered on other pages. */
export const showsSums = (canvas: Canvas): boolean =>
  !isForm(canvas) &&
  [...objectsIn(canvas.components)].some(({ componentType, attributes }) => {
    return componentType === 'Text' && (attributes as TextComponent['attributes'])?.formatRupee;
  });

/** Whether a component looks the same with any data. */
const isSameForAnyData = (component: Component): boolean =>
  !findComponent(component, (each) => Boolean(each.condition) || 'node' in each || 'macros' in each);

/**
 * The parts of a canvas that can be shown while its data is loading. Only "back" and the tabs can be used. Undefined if
 * the canvas has no header.
 */
export function frameOf({ definition, header, contexts }: CanvasFacts): CanvasFacts | undefined {
  if (!header) return undefined;
  const { componentType, name, components } = definition;
  const foot = components.filter((each) => each.isfooter && each.componentType === 'Button' && isSameForAnyData(each));
  const idle = (part: Component, at: string) => (at.startsWith('/right') ? { ...part, disabled: true } : part);
  return {
    definition: { componentType, name, components: foot.map((each) => ({ ...each, actions: [] })) },
    header: mapComponents(header, (part, at) => (isSameForAnyData(part) ? idle(part, at) : null)),
    contexts: contexts.map(({ canvasConstants }) => ({ canvasConstants })),
    nodes: [],
  };
}

/** All nodes that the canvas reads: those that it lists, and those of its inputs. */
function nodesOf(
  { context, components, followsScreens }: Canvas,
  { validationDetails }: Pick<Host, 'validationDetails'>,
  header?: Header,
): Key[] {
  const nodes = new Set(context?.dataNodes);
  if (typeof followsScreens === 'object') for (const node of followsScreens) nodes.add(node);
  for (const node of inputNodes([header, components])) nodes.add(node);
  if (nodes.size && validationDetails?.isEnabled) nodes.add(validationDetails.graphqlNode);
  return [...nodes];
}

/** Whether the user has entered nothing: the record only has values that the canvas itself sets, such as a country. */
export function isBlankRecord(canvas: Canvas, root: Key, content: unknown): boolean {
  const constants = canvas.context?.canvasConstants?.map(({ name }) => name) ?? [];
  const set = [...objectsIn(canvas)].flatMap(({ actionType, key, value }) => {
    return actionType === 'SetData' && !Array.isArray(value) ? [key] : [];
  });
  const setByCanvas = new Set<unknown>([...constants, ...set]);
  const isBlank = (value: unknown, key: Key): boolean => {
    if (setByCanvas.has(key)) return true;
    if (typeof value !== 'object' || value === null) return (value ?? '') === '';
    return Object.entries(value).every(([name, held]) => isBlank(held, Array.isArray(value) ? key : `${key}.${name}`));
  };
  return Object.entries(content ?? {}).every(([name, value]) => isBlank(value, `${root}.${name}`));
}

/** The list whose record the canvas edits, found by the nodes that it reads or saves. */
function editedList(canvas: Canvas, nodes: Key[], schema: Schema): RecordList | undefined {
  if (!editsRecord(canvas)) return undefined;
  for (const key of [...nodes, ...savedRecords(canvas.components)]) {
    const list = schema.listOf(key);
    if (list) return list;
  }
  return undefined;
}

export function factsOf(canvas: Canvas, host: Host, report: (error: Error) => void): CanvasFacts {
  const { header: named, context } = canvas;
  let section: Partial<Section> | undefined;
  if (typeof named === 'string') {
    const found = host.workflow.canvases.find(({ name }) => name === named);
    if (found?.componentType === 'Section') section = found;
    else report(new Error(`Unknown section "${named}"`));
  }
  const header = typeof named === 'string' ? section?.header : named;
  const own = nodesOf(canvas, host, header);
  const list = editedList(canvas, own, host.schema);
  return {
    definition: canvas,
    header,
    contexts: [section?.context ?? {}, context ?? {}],
    nodes: list ? [...own, ...list.identifyingNodes] : own,
    list,
  };
}
