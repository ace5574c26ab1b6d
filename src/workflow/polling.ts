import { pause } from '@/services/sessionSpan';
import type { Drawing } from './drawing';
import { lateChange } from './lateChanges';
import { composeCall, readArguments, storedName, surely } from './mutations';
import { FileOperation, LongRunningTaskStatus } from './names';
import type { Values } from './schema';
import { lookUp } from './stores';
import { Unreachable } from './transport';
import { valueAt } from './tree';
import type { Component, FollowPolling, UploadPolling } from './types';

const taskBase = 'user.baseEntity';
/** Questions in a row that may get no answer. */
const mostLost = 3;

function isOfType(name: string, types: string[]): boolean {
  const file = name.slice(name.lastIndexOf('/') + 1);
  return types.includes(file.slice(file.lastIndexOf('.') + 1).toLowerCase());
}

/** Reads the arguments at once; what it gives starts the task, or null when a file is of no supported type. */
function prepareTask(drawing: Drawing, component: Component, { mutation }: UploadPolling) {
  const { nodeToUpdate, supportedFileTypes, files } = mutation;
  const returnValue = files ? 'taskId statusQuery error' : mutation.returnValue;
  const { name, request } = composeCall(drawing, mutation, component.row, returnValue);
  const names = files?.map((file) => String(lookUp(drawing.store, file.name, component.row) ?? '')) ?? [];
  return async () => {
    if (nodeToUpdate && supportedFileTypes && !names.every((file) => isOfType(file, supportedFileTypes))) {
      drawing.setToCanvasStore(nodeToUpdate, FileOperation.UNSUPPORTED_FILE);
      return null;
    }
    const { [name]: begun } = await surely(() => drawing.page.host.send(request()));
    const answer = begun as Values | null;
    drawing.setToCanvasStore(name, answer);
    if (!answer?.taskId || !answer.statusQuery) throw new Error(`"${name}" started no task`);
    return { query: String(answer.statusQuery), args: { taskId: answer.taskId } };
  };
}

function followedTask(drawing: Drawing, component: Component, action: FollowPolling) {
  const args: Values = {};
  for (const [name, key, store] of action.pollOnlyArgs ?? []) {
    args[name] = lookUp(drawing.store, key, component.row, store);
  }
  return { query: storedName(drawing, action.pollingQuery), args };
}

async function readStatus(drawing: Drawing, query: string, args: Values, nodes: string[]): Promise<Values> {
  const base = `${taskBase}.${query}`;
  const { host } = drawing.page;
  if (!host.schema.has(base)) throw new Error(`Unknown status query "${query}"`);
  const asked = ['taskId', 'taskStatus', ...nodes].map((node) => `${base}.${node}`);
  const request = host.schema.query(asked, { ...readArguments(drawing), ...args });
  const answer = request && (await host.send(request));
  const record = valueAt(answer, base);
  if (!record) throw new Error(`"${query}" gave no answer`);
  return record as Values;
}

/** The work goes on, and asking for its result does no harm. */
async function patiently<T>(ask: () => Promise<T>, waitTime: number): Promise<T> {
  for (let lost = 0; ; lost += 1) {
    try {
      return await ask();
    } catch (error) {
      if (!(error instanceof Unreachable) || lost === mostLost) throw error;
      await pause(waitTime);
    }
  }
}

type WhoLeft = NonNullable<UploadPolling['whoLeft']>;

function lackingIn({ lacking }: WhoLeft, record: Values) {
  const [field = '', ...values] = lacking?.is ?? [];
  return values.includes(record[field] as string) ? lacking : undefined;
}

/** What came of a task, after its name. */
function wordOf(whoLeft: WhoLeft, record: Values): string {
  const { isDone, inPart, done, open, refused } = whoLeft;
  if (record[isDone[0]] === isDone[1]) return ` ${inPart && record[inPart[0]] ? inPart[1] : done}`;
  const why = record[refused[0]];
  return why ? `: ${why} ${refused[1]}` : ` ${lackingIn(whoLeft, record)?.told ?? open}`;
}

/**
 * Starts a long task, or follows one, until the server says that it has ended. Once the drawing that started it has gone,
 * its answers go nowhere, and it stops unless the action says what to tell whoever has left.
 */
export async function runPolling(
  drawing: Drawing,
  component: Component,
  action: UploadPolling | FollowPolling,
): Promise<void> {
  const { waitTime = 3000, nodePrefix, resultNodes = [], onLoad, onResult, onError, whoLeft } = action;
  const name = whoLeft && lookUp(drawing.store, whoLeft.named, component.row);
  const tellWhoLeft = (record: Values = {}) => {
    const hasLeft = whoLeft && !drawing.isCurrent;
    const lacking = hasLeft && lackingIn(whoLeft, record);
    if (lacking) {
      const functionArguments = [name, ...lacking.fields.map((field) => record[field])];
      const keep = { actionType: 'RendererFunction', functionName: lacking.keptBy, functionArguments } as const;
      drawing.page.host.rendererFunctionsHandler(drawing, keep, component);
    }
    if (!drawing.isOnView) lateChange.notifyChanged('page');
    if (hasLeft) drawing.page.host.toast(`${name}${wordOf(whoLeft, record)}`);
  };
  const goOn = action.extraPollCondition ?? (action.onlyPoll ? undefined : action.mutation.extraPollCondition);
  try {
    const prepared = action.onlyPoll
      ? followedTask(drawing, component, action)
      : prepareTask(drawing, component, action);
    if (onLoad) await drawing.run(component, onLoad);
    const task = typeof prepared === 'function' ? await prepared() : prepared;
    if (task && !action.onlyPoll) await pause(waitTime);

    while (task && (drawing.isCurrent || whoLeft)) {
      const record = await patiently(() => readStatus(drawing, task.query, task.args, resultNodes), waitTime);
      const isUnderWay = record.taskStatus === LongRunningTaskStatus.TASK_IN_PROGRESS;
      if (isUnderWay || (goOn && record[goOn[0]] === goOn[1])) {
        await pause(waitTime);
        continue;
      }
      if (record.taskStatus !== LongRunningTaskStatus.TASK_SUCCESS) throw new Error(`"${task.query}" failed`);
      for (const place of [`${taskBase}.${task.query}`, nodePrefix]) {
        if (place && drawing.isCurrent) drawing.store.merge(place, record);
      }
      tellWhoLeft(record);
      break;
    }
    if (onResult) await drawing.run(component, onResult);
  } catch (error) {
    drawing.page.report(error, 'A task failed');
    tellWhoLeft();
    if (onError) await drawing.run(component, onError);
  }
}
