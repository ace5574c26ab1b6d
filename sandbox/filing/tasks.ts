import { randomUUID } from 'node:crypto';
import { type Context, signedIn } from '../domain';
import { perPerson } from '../world';

/** What the intermediary says. */
export type Answer = Record<string, unknown>;

/** What came with a request. */
export interface Asked {
  query: URLSearchParams;
  body: Record<string, unknown>;
}

interface Task {
  /** With which every question for the result must come. */
  query: string;
  questionsLeft: number;
  result: Answer;
}

/** Work whose result the app asks for by an identifier. */
const tasksOf = perPerson(() => new Map<string, Task>());

const MILLISECONDS_FOR_WAIT = 400;
const CHECK = 'CheckTask';

const sorted = (query: URLSearchParams): string => {
  query.sort();
  return query.toString();
};

/**
 * The first answer to a request whose work goes on. The work is done whether or not anybody asks for its result.
 * `name` and `value` are what the app has to repeat with each question, beside the identifier.
 */
export function begin(context: Context, result: Answer, extraParams: Answer = {}, named: Answer = {}): Answer {
  const identifier = randomUUID();
  const query = new URLSearchParams({ identifier });
  for (const [name, value] of Object.entries(named)) query.set(name, String(value));
  tasksOf(signedIn(context), context.world).set(identifier, { query: sorted(query), questionsLeft: 1, result });
  return { identifier, targetActionToCheck: CHECK, millisecondsForWait: MILLISECONDS_FOR_WAIT, extraParams };
}

/** "Not yet" at first, with other numbers that are none of the app's business; then the result. */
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
