import { pause } from '@/services/sessionSpan';
import { lackingIn, readTask, type StatusRequest, wordOf } from './backgroundTask';
import { returnChanged } from './changes';
import type { Drawing } from './drawing';
import { composeCall } from './mutations';
import { FileOperation } from './names';
import { readArguments, storedName } from './requests';
import type { Values } from './schema';
import { lookUp } from './stores';
import { Unreachable } from './transport';
import type { Component, FollowPolling, UploadPolling } from './types';

const taskBase = 'user.baseEntity';
/** After more requests than this without a response, the user reads that the server can't be reached. */
const maxLostInARow = 3;

function isOfType(name: string, types: string[]): boolean {
  const file = name.slice(name.lastIndexOf('/') + 1);
  return types.includes(file.slice(file.lastIndexOf('.') + 1).toLowerCase());
}

/**
 * Reads the arguments now, and returns the function that starts the task. That resolves with the status query of the
 * task, or with null if a file has no supported type.
 */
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
    const send = () => drawing.page.host.send(request());
    // Unlike a save, also after the phone has slept: a document replaces nothing that another device may have saved.
    const { [name]: begun } = await send().catch((error) => {
      if (error instanceof Unreachable) return send();
      throw error;
    });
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

function statusRequest(drawing: Drawing, query: string, args: Values, nodes: string[]): Omit<StatusRequest, 'goOn'> {
  const at = `${taskBase}.${query}`;
  const { schema } = drawing.page.host;
  if (!schema.has(at)) throw new Error(`Unknown status query "${query}"`);
  const asked = ['taskId', 'taskStatus', ...nodes].map((node) => `${at}.${node}`);
  const request = schema.query(asked, { ...readArguments(drawing), ...args });
  if (!request) throw new Error(`"${query}" can not be asked`);
  return { request, at };
}

/**
 * Polls until the task has ended, and returns its record. Null if the user has left the canvas before, unless `whoLeft`
 * has messages for that. A lost response is not a failure, since the server continues the task.
 */
async function pollUntilEnd(
  drawing: Drawing,
  component: Component,
  { waitTime = 3000, whoLeft, onLoad, onSilence }: UploadPolling | FollowPolling,
  question: StatusRequest,
): Promise<Values | null> {
  let lost = 0;
  while (drawing.isCurrent || whoLeft) {
    try {
      const record = await readTask(drawing.page.host.send, question);
      if (record) return record;
      if (lost > maxLostInARow && onLoad) await drawing.run(component, onLoad);
      lost = 0;
    } catch (error) {
      if (!(error instanceof Unreachable)) throw error;
      lost += 1;
      if (lost === maxLostInARow + 1 && onSilence) await drawing.run(component, onSilence);
    }
    await pause(waitTime);
  }
  return null;
}

/**
 * Starts a long task on the server, or follows a running one, until it has ended. If the user leaves the canvas,
 * polling stops, unless the action has messages for that case (`whoLeft`).
 */
export async function runPolling(
  drawing: Drawing,
  component: Component,
  action: UploadPolling | FollowPolling,
): Promise<void> {
  const { waitTime = 3000, nodePrefix, resultNodes = [], onLoad, onResult, onError, whoLeft } = action;
  const name = whoLeft && lookUp(drawing.store, whoLeft.named, component.row);
  /** For a user who is on another screen: shows the outcome as a toast, and refreshes the page that they see. */
  const reportElsewhere = (record: Values = {}) => {
    const hasLeft = whoLeft && !drawing.isCurrent;
    const lacking = hasLeft && lackingIn(whoLeft, record);
    if (lacking) {
      const functionArguments = [name, ...lacking.fields.map((field) => record[field])];
      const keep = { actionType: 'RendererFunction', functionName: lacking.keptBy, functionArguments } as const;
      drawing.page.host.rendererFunctionsHandler(drawing, keep, component);
    }
    if (!drawing.isOnView) returnChanged.notifyChanged();
    if (hasLeft) drawing.page.host.toast(`${name}${wordOf(whoLeft, record)}`);
  };
  const { inFlight } = drawing.page.host;
  const taskInFlight = whoLeft && inFlight?.begin('reading', { name: String(name), whoLeft });
  const forget = () => taskInFlight && inFlight?.forget(taskInFlight);
  const goOn = action.extraPollCondition ?? (action.onlyPoll ? undefined : action.mutation.extraPollCondition);
  try {
    const prepared = action.onlyPoll
      ? followedTask(drawing, component, action)
      : prepareTask(drawing, component, action);
    if (onLoad) await drawing.run(component, onLoad);
    const task = typeof prepared === 'function' ? await prepared() : prepared;
    const question = task && { ...statusRequest(drawing, task.query, task.args, resultNodes), goOn };
    if (taskInFlight && question) void inFlight?.update(taskInFlight, { question });
    if (question && !action.onlyPoll) await pause(waitTime);

    const record = question && (await pollUntilEnd(drawing, component, action, question));
    if (record) {
      for (const place of [question.at, nodePrefix]) {
        if (place && drawing.isCurrent) drawing.store.merge(place, record);
      }
      reportElsewhere(record);
    }
    forget();
    if (onResult) await drawing.run(component, onResult);
  } catch (error) {
    drawing.page.report(error, 'A task failed');
    reportElsewhere();
    forget();
    if (onError) await drawing.run(component, onError);
  }
}
