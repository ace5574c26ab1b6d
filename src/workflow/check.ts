import { isObject, objectsIn } from './canvasObjects';
import { isComponent } from './components';
import { editsRecord } from './listRecords';
import { actionType, ConditionType, componentType } from './names';
import type { Schema } from './schema';
import type { Action, Canvas, Component, Header, Key, Section, Workflow } from './types';
import { unaskedNodes } from './unaskedNodes';
import { unsavedNodes } from './unsavedNodes';

const isAction = (record: object): record is Action => 'actionType' in record && typeof record.actionType === 'string';

/**
 * Finds errors in canvases that would otherwise show only when a user gets there: unknown names of components,
 * canvases, nodes or functions, nodes that are shown but not read, and inputs that no save sends. For tests.
 */
export function checkWorkflow(workflow: Workflow, schema: Schema, functions: readonly string[]): string[] {
  const names = new Set(workflow.canvases.map(({ name }) => name));
  const headers = workflow.canvases.map(({ header }) => header).filter((header) => isObject(header)) as Header[];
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
  const all = [...objectsIn(canvas)];
  const section = typeof canvas.header === 'string' ? canvas.header : undefined;
  if (section) need(canvases.has(section), 'section', section);
  // The actions of a shared header may name components of the canvas that shows it. They are not checked.
  const named = new Set(all.filter(isComponent).map((component) => component.name));
  // The name of a mutation may be a key, whose value the canvas sets at run time.
  const stored = new Set(all.map((record) => (record.actionType === 'SetData' ? record.key : undefined)));
  const reaches = (name: string) => canvas.componentType === 'Section' || named.has(name);
  const { listedOn, context } = canvas as Canvas;
  if (listedOn) need(canvases.has(listedOn), 'canvas', listedOn);
  const node = (path: Key) => {
    const { type, lacks } = schema.follow(path);
    if (lacks !== undefined) problems.push(`unknown node "${path}": the schema needs a field "${lacks}" in ${type}`);
  };

  for (const path of context?.dataNodes ?? []) node(path);
  for (const record of all) {
    for (const edited of (record as { edits?: Key[] }).edits ?? []) node(edited);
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
  const isOfSchema = (key: Key) => key.includes('.') && schema.has(key.split('.')[0] as string);
  for (const key of unaskedNodes(canvas, isOfSchema)) problems.push(`shows or tests node "${key}" without reading it`);
  problems.push(...unsavedNodes(all, schema));
  return [...new Set(problems)];

  function checkAction(action: Action): void {
    need(action.actionType in actionType, 'action', action.actionType);
    switch (action.actionType) {
      case 'RendererFunction':
        need(functions.includes(action.functionName), 'function', action.functionName);
        break;
      case 'SaveAction':
        for (const { name, rootNode, nodesToPick, extraArguments } of action.mutations) {
          if (extraArguments?.some(([key]) => key === 'index') && !(editsRecord(canvas as Canvas) && listedOn)) {
            problems.push(`"${name}" saves a record that a link does not name`);
          }
          need(schema.hasMutation(name) || stored.has(name), 'mutation', name);
          node(rootNode);
          for (const picked of nodesToPick ?? []) {
            const child = typeof picked === 'string' ? picked : picked[0];
            need(!schema.hasMutation(name) || !schema.followSent(name, child).lacks, `field of ${name}`, child);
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
