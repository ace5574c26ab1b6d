import { valueAt } from '@/services/valueAt';
import { LongRunningTaskStatus } from './names';
import type { GraphRequest, Values } from './schema';
import type { Send } from './transport';
import type { Key, PollingBase } from './types';

// Follows a long task of the server without the canvas that has started it: the user may have left the canvas, or the
// phone may have ended the app.

export type WhoLeft = NonNullable<PollingBase['whoLeft']>;

/** The request for the status of a task. */
export interface StatusRequest {
  request: GraphRequest;
  /** Path of the task's record in the response. */
  at: Key;
  /** The task is also running while this field of the record has this value. */
  goOn?: PollingBase['extraPollCondition'];
}

declare module '@/app/inFlight/inFlight' {
  interface InFlightTasks {
    /** An import into the return: from an uploaded document, or from the tax office. */
    reading: {
      name: string;
      /** The messages about its outcome, if the server has a status query for it. */
      whoLeft?: WhoLeft;
      /** Undefined until the server has received the document. */
      question?: StatusRequest;
      /**
       * For data of the tax office: `before` is the number of fields that were imported earlier. If it has changed, the
       * import has succeeded.
       */
      prefill?: { ay: number; entity: number; before: number };
      /** The user has read that the outcome is unknown. */
      isTold?: boolean;
    };
  }
}

/** The record of a finished task; null while it is running. Throws if it has failed. */
export async function readTask(send: Send, { request, at, goOn }: StatusRequest): Promise<Values | null> {
  const record = valueAt(await send(request), at) as Values | undefined | null;
  if (!record) throw new Error(`"${at}" gave no answer`);
  const isUnderWay = record.taskStatus === LongRunningTaskStatus.TASK_IN_PROGRESS;
  if (isUnderWay || (goOn && record[goOn[0]] === goOn[1])) return null;
  if (record.taskStatus !== LongRunningTaskStatus.TASK_SUCCESS) throw new Error(`"${at}" failed`);
  return record;
}

/** The message and function for missing details, if the task needs any. */
export function lackingIn({ lacking }: WhoLeft, record: Values) {
  const [field = '', ...values] = lacking?.is ?? [];
  return values.includes(record[field] as string) ? lacking : undefined;
}

/** The message about the outcome of a task. It follows the task's name. */
export function wordOf(whoLeft: WhoLeft, record: Values): string {
  const { isDone, inPart, done, open, refused } = whoLeft;
  if (record[isDone[0]] === isDone[1]) return ` ${inPart && record[inPart[0]] ? inPart[1] : done}`;
  const why = record[refused[0]];
  return why ? `: ${why} ${refused[1]}` : ` ${lackingIn(whoLeft, record)?.told ?? open}`;
}
