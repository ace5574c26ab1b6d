import { LongRunningTaskStatus } from './names';
import type { GraphRequest, Values } from './schema';
import type { Send } from './transport';
import { valueAt } from './tree';
import type { Key, PollingBase } from './types';

// What is needed to follow a long task of the server, and to tell of it, without the canvas that has begun it.

export type WhoLeft = NonNullable<PollingBase['whoLeft']>;

/** How the server is asked for a task's record. */
export interface TaskQuestion {
  request: GraphRequest;
  at: Key;
  /** The task goes on while the record's field has this value. */
  goOn?: PollingBase['extraPollCondition'];
}

declare module '@/app/inFlight/inFlight' {
  interface InFlightTasks {
    /** A document, or something from elsewhere, that is being read into the return. */
    reading: {
      name: string;
      /** What can be told of its end, where the server can be asked for that. */
      whoLeft?: WhoLeft;
      /** Once the server has the document. */
      question?: TaskQuestion;
      /** What the tax office had told the return before it was asked: once there is more, that has come. */
      prefill?: { ay: number; entity: number; before: number };
      isTold?: boolean;
    };
  }
}

/** The record of a task that has ended; nothing while it goes on. */
export async function readTask(send: Send, { request, at, goOn }: TaskQuestion): Promise<Values | null> {
  const record = valueAt(await send(request), at) as Values | undefined | null;
  if (!record) throw new Error(`"${at}" gave no answer`);
  const isUnderWay = record.taskStatus === LongRunningTaskStatus.TASK_IN_PROGRESS;
  if (isUnderWay || (goOn && record[goOn[0]] === goOn[1])) return null;
  if (record.taskStatus !== LongRunningTaskStatus.TASK_SUCCESS) throw new Error(`"${at}" failed`);
  return record;
}

export function lackingIn({ lacking }: WhoLeft, record: Values) {
  const [field = '', ...values] = lacking?.is ?? [];
  return values.includes(record[field] as string) ? lacking : undefined;
}

/** What came of a task, after its name. */
export function wordOf(whoLeft: WhoLeft, record: Values): string {
  const { isDone, inPart, done, open, refused } = whoLeft;
  if (record[isDone[0]] === isDone[1]) return ` ${inPart && record[inPart[0]] ? inPart[1] : done}`;
  const why = record[refused[0]];
  return why ? `: ${why} ${refused[1]}` : ` ${lackingIn(whoLeft, record)?.told ?? open}`;
}
