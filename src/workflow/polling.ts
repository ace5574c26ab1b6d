import { pause } from '@/services/sessionSpan';
import { lackingIn, readTask, type TaskQuestion, wordOf } from './backgroundTask';
import type { Drawing } from './drawing';
import { lateChange } from './lateChanges';
import { composeCall } from './mutations';
import { FileOperation } from './names';
import { readArguments, retryLostAnswer, storedName } from './requests';
import type { Values } from './schema';
import { lookUp } from './stores';
import { Unreachable } from './transport';
import type { Component, FollowPolling, UploadPolling } from './types';

const taskBase = 'user.baseEntity';
/** Questions in a row that may get no answer before anybody hears of it. */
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
    const { [name]: begun } = await retryLostAnswer(() => drawing.page.host.send(request()));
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

function questionOf(drawing: Drawing, query: string, args: Values, nodes: string[]): Omit<TaskQuestion, 'goOn'> {
  const at = `${taskBase}.${query}`;
  const { schema } = drawing.page.host;
  if (!schema.has(at)) throw new Error(`Unknown status query "${query}"`);
  const asked = ['taskId', 'taskStatus', ...nodes].map((node) => `${at}.${node}`);
  const request = schema.query(asked, { ...readArguments(drawing), ...args });
  if (!request) throw new Error(`"${query}" can not be asked`);
  return { request, at };
}

/**
 * What came of a task; nothing once nobody waits for it any more. The server works on while it can't be reached, so
 * that is no failure: whoever waits is told so, until there is an answer.
 */
async function endOfTask(
  drawing: Drawing,
  component: Component,
  { waitTime = 3000, whoLeft, onLoad, onSilence }: UploadPolling | FollowPolling,
  question: TaskQuestion,
): Promise<Values | null> {
  let lost = 0;
  while (drawing.isCurrent || whoLeft) {
    try {
      const record = await readTask(drawing.page.host.send, question);
      if (record) return record;
      if (lost > mostLost && onLoad) await drawing.run(component, onLoad);
      lost = 0;
    } catch (error) {
      if (!(error instanceof Unreachable)) throw error;
      lost += 1;
      if (lost === mostLost + 1 && onSilence) await drawing.run(component, onSilence);
    }
    await pause(waitTime);
  }
  return null;
}

/**
 * Starts a long task, or follows one, until the server says that it has ended. Once the drawing that started it has
 * gone, its answers go nowhere, and it stops unless the action says what to tell whoever has left.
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
  const { inFlight } = drawing.page.host;
  const ownTask = whoLeft && inFlight?.begin('reading', { name: String(name), whoLeft });
  const forget = () => ownTask && inFlight?.forget(ownTask);
  const goOn = action.extraPollCondition ?? (action.onlyPoll ? undefined : action.mutation.extraPollCondition);
  try {
    const prepared = action.onlyPoll
      ? followedTask(drawing, component, action)
      : prepareTask(drawing, component, action);
    if (onLoad) await drawing.run(component, onLoad);
    const task = typeof prepared === 'function' ? await prepared() : prepared;
    const question = task && { ...questionOf(drawing, task.query, task.args, resultNodes), goOn };
    if (ownTask && question) void inFlight?.update(ownTask, { question });
    if (question && !action.onlyPoll) await pause(waitTime);

    const record = question && (await endOfTask(drawing, component, action, question));
    if (record) {
      for (const place of [question.at, nodePrefix]) {
        if (place && drawing.isCurrent) drawing.store.merge(place, record);
      }
      tellWhoLeft(record);
    }
    forget();
    if (onResult) await drawing.run(component, onResult);
  } catch (error) {
    drawing.page.report(error, 'A task failed');
    tellWhoLeft();
    forget();
    if (onError) await drawing.run(component, onError);
  }
}
