import { isComponent } from './components';
import { actionType, ConditionType, componentType } from './names';
import type { Schema } from './schema';
import { isWithin } from './tree';
import type { Action, Canvas, Component, Header, Key, Section, Workflow } from './types';

type Bag = { [property: string]: unknown };

const isBag = (value: unknown): value is Bag => typeof value === 'object' && value !== null;

/** Every record anywhere in a canvas, also in lists that run only after an answer. */
function* records(part: unknown): Generator<Bag> {
  if (!isBag(part)) return;
  if (!Array.isArray(part)) yield part;
  for (const inner of Object.values(part)) yield* records(inner);
}

const isAction = (record: Bag): record is Bag & Action => typeof record.actionType === 'string';

/** The keys whose values a text, a condition, a loop or an operation takes. */
function* keysRead(record: Bag): Generator<unknown> {
  const { condition, left, right, dataKey, iterationNode, sourceKey, listNode, nodes, operator } = record;
  if (typeof condition === 'string') for (const side of [left, right]) yield Array.isArray(side) ? side[0] : side;
  yield* [dataKey, iterationNode, sourceKey, listNode];
  if (operator === 'Add') yield* nodes as Key[];
}

/** Places that hold a value once the canvas is read, or that it fills itself. */
function* keysHeld(record: Bag): Generator<unknown> {
  const { componentType: kind, actionType: action } = record;
  if (kind !== undefined) yield record.node;
  if (record.dataNodes) yield* record.dataNodes as Key[];
  for (const constants of [record.canvasConstants, record.globalConstants]) {
    for (const { name } of (constants as { name: Key }[] | undefined) ?? []) yield name;
  }
  yield record.resultKey;
  yield record.nodeToUpdate;
  if (action === 'SetData') yield record.key;
  if (action === 'RunQuery') yield* record.nodes as Key[];
  if (action === 'RunPolling') yield record.nodePrefix;
  if (record.rootNode && record.returnValue) {
    for (const field of String(record.returnValue).split(/\s+/)) yield `${record.rootNode}.${field}`;
  }
}

/**
 * Says what would fail only once a user gets there: names that the language, the workflow, the schema or the host's
 * `functions` lack, and fields of the schema that a canvas shows or tests without having asked for them.
 */
export function checkWorkflow(workflow: Workflow, schema: Schema, functions: readonly string[]): string[] {
  const names = new Set(workflow.canvases.map(({ name }) => name));
  const headers = workflow.canvases.map(({ header }) => header).filter((header) => isBag(header)) as Header[];
  return workflow.canvases.flatMap((canvas) => {
    return checkCanvas(canvas, schema, names, headers, functions).map((problem) => `${canvas.name}: ${problem}`);
  });
}

function checkCanvas(
  canvas: Canvas | Section,
  schema: Schema,
  canvases: Set<string>,
  headers: Header[],
  functions: readonly string[],
): string[] {
  const problems: string[] = [];
  const need = (isThere: unknown, kind: string, name: unknown) => {
    if (!isThere) problems.push(`unknown ${kind} "${name}"`);
  };
  const all = [...records(canvas)];
  const section = typeof canvas.header === 'string' ? canvas.header : undefined;
  if (section) need(canvases.has(section), 'section', section);
  // What a shared header calls by name stands on the canvas that shows it.
  const named = new Set(all.filter(isComponent).map((component) => component.name));
  // A canvas may choose a mutation at run time, by a key that it writes.
  const stored = new Set(all.map((record) => (record.actionType === 'SetData' ? record.key : undefined)));
  const reaches = (name: string) => canvas.componentType === 'Section' || named.has(name);
  const node = (path: Key) => need(schema.has(path), 'node', path);

  for (const path of (canvas as Canvas).context?.dataNodes ?? []) node(path);
  for (const record of all) {
    if (isComponent(record)) {
      need(record.componentType in componentType, 'component', record.componentType);
      const input = record as Component;
      if ('node' in input && !input.isNotGraphType) node(input.node);
      if (input.componentType === 'Tab') need(canvases.has(input.canvasId), 'canvas', input.canvasId);
    } else if (typeof record.condition === 'string') {
      need(record.condition in ConditionType, 'condition', record.condition);
    } else if (isAction(record)) {
      checkAction(record);
    }
  }
  const held = new Set(all.flatMap((record) => [...keysHeld(record)]).filter((key) => typeof key === 'string'));
  const isHeld = (key: Key) => {
    const node = key.replace(/\.\d+(?=\.|$)/g, '');
    return [...held].some((each) => isWithin(each, node) || isWithin(node, each));
  };
  for (const key of all.flatMap((record) => [...keysRead(record)])) {
    const isOfSchema = typeof key === 'string' && key.includes('.') && schema.has(key.split('.')[0] as string);
    if (isOfSchema && !isHeld(key)) problems.push(`nobody asks for node "${key}"`);
  }
  return [...new Set(problems)];

  function checkAction(action: Action): void {
    need(action.actionType in actionType, 'action', action.actionType);
    switch (action.actionType) {
      case 'RendererFunction':
        need(functions.includes(action.functionName), 'function', action.functionName);
        break;
      case 'SaveAction':
        for (const { name, rootNode, nodesToPick } of action.mutations) {
          need(schema.hasMutation(name) || stored.has(name), 'mutation', name);
          node(rootNode);
          for (const picked of nodesToPick ?? []) {
            const child = typeof picked === 'string' ? picked : picked[0];
            need(!schema.hasMutation(name) || schema.takes(name, child), `field of ${name}`, child);
          }
        }
        break;
      case 'RunMutation':
        for (const { name } of [action.mutations].flat()) {
          need(schema.hasMutation(name) || stored.has(name), 'mutation', name);
        }
        break;
      case 'RunQuery':
        action.nodes.forEach(node);
        break;
      case 'NavigateToCanvas':
        need(canvases.has(action.canvasName), 'canvas', action.canvasName);
        break;
      case 'NavigateFromLookup':
        for (const name of Object.values(action.canvasLookUp)) need(canvases.has(name), 'canvas', name);
        break;
      case 'TabChange':
        need(
          headers.some((header) => header.name === action.tabName && 'tabs' in header && header.tabs[action.index]),
          'tab',
          `${action.tabName} ${action.index}`,
        );
        break;
      case 'UpdateComponentProp':
      case 'UpdateTextProp':
      case 'UpdateButtonProp':
        need(reaches(action.componentName), 'component name', action.componentName);
        break;
      case 'replaceComponent':
        need(reaches(action.elementName), 'component name', action.elementName);
        break;
    }
  }
}
