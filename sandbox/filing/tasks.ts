import { randomUUID } from 'node:crypto';
import { type Context, signedIn } from '../domain';
import { perPerson } from '../world';

/** A JSON response of the intermediary. */
export type Answer = Record<string, unknown>;

/** The parameters and the JSON body of a request. */
export interface TaskRequest {
  query: URLSearchParams;
  body: Record<string, unknown>;
}

interface Task {
  /** The parameters that each status request must contain. */
  query: string;
  questionsLeft: number;
  result: Answer;
}

/** Tasks by their identifier. */
const tasksOf = perPerson(() => new Map<string, Task>());

const MILLISECONDS_FOR_WAIT = 400;
const CHECK = 'CheckTask';

const sorted = (query: URLSearchParams): string => {
  query.sort();
  return query.toString();
};

/**
 * Responds to a request whose result comes later. The work is already done, even if the app never asks for the result.
 * `named` lists the parameters that the app must repeat in each status request, in addition to the identifier.
 */
export function startTask(context: Context, result: Answer, extraParams: Answer = {}, named: Answer = {}): Answer {
  const identifier = randomUUID();
  const query = new URLSearchParams({ identifier });
  for (const [name, value] of Object.entries(named)) query.set(name, String(value));
  tasksOf(signedIn(context), context.world).set(identifier, { query: sorted(query), questionsLeft: 1, result });
  return { identifier, targetActionToCheck: CHECK, millisecondsForWait: MILLISECONDS_FOR_WAIT, extraParams };
}

/** The first status request gets "in progress", with parameters that the app must ignore. The next gets the result. */
export function resultOf(context: Context, query: URLSearchParams): Answer | Response {
  const identifier = query.get('identifier') ?? '';
  const task = tasksOf(signedIn(context), context.world).get(identifier);
  if (!task) return { errorMessage: 'This request is not known here.' };
  if (task.query !== sorted(query)) return new Response('This is not the question for that request.', { status: 400 });
  if (task.questionsLeft === 0) return task.result;
  task.questionsLeft -= 1;
  return {
    identifier,
    targetActionToCheck: CHECK,
    millisecondsForWait: MILLISECONDS_FOR_WAIT,
    extraParams: { step: 9, evcMode: 9, filingId: 'later' },
  };
}
