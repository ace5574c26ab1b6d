import { CombinedGraphQLErrors } from '@apollo/client';
import { NO_INTERNET_ERROR_HANDLED } from '@/names/constants';

/**
 * Why a request failed.
 * - "offline": it was not sent, and a toast has told the user so.
 * - "refused": the server has answered with an error.
 * - "unreachable": there was no response, so the server may or may not have carried it out.
 */
export type Failure =
  | { kind: 'offline'; text?: undefined }
  /** `answer`: the response of a mutation with `success: false`, which may name the field that is wrong. */
  | { kind: 'refused'; code?: string; text?: string; answer?: Readonly<Record<string, unknown>> }
  | { kind: 'unreachable' };

/** Thrown instead of sending a request. The message, if there is one, tells the user the reason. */
export class NotSent extends Error {
  constructor(
    message?: string,
    readonly code?: string,
  ) {
    super(message);
  }
}

/** The server has answered, but with an error or without what was asked for. */
export class AnsweredError extends Error {}

/** Without a response `fetch` throws a `TypeError`, too. That one is reported by the client's links. */
const isOwnException = ({ name, message }: Error) =>
  /^(Type|Reference|Range)Error$/.test(name) && !/network|fetch/i.test(message);

let report: (exception: Error) => void = () => undefined;

/** `createClient` sets where exceptions of the app itself are reported, since tests of rules can't load the reports. */
export function reportExceptionsTo(target: typeof report): void {
  report = target;
}

export function readFailure(error: unknown): Failure {
  if (error instanceof AnsweredError) return { kind: 'refused' };
  if (error instanceof NotSent) {
    return { kind: 'refused', code: error.code, text: error.message || undefined };
  }
  if (CombinedGraphQLErrors.is(error)) {
    const [first] = error.errors;
    const { code, answer } = first?.extensions ?? {};
    return {
      kind: 'refused',
      code: typeof code === 'string' ? code : undefined,
      text: first?.message || undefined,
      answer: answer as Readonly<Record<string, unknown>> | undefined,
    };
  }
  if (!(error instanceof Error)) return { kind: 'unreachable' };
  if (error.message === NO_INTERNET_ERROR_HANDLED) return { kind: 'offline' };
  if (isOwnException(error)) report(error);
  return { kind: 'unreachable' };
}

/** The server's message, if it has refused the request. */
export function refusalMessage(error: unknown): string | undefined {
  const failure = readFailure(error);
  return failure.kind === 'refused' ? failure.text : undefined;
}

/** For data that must be read before something is sent. If it can't be read, the error says that nothing was sent. */
export const readBeforeSending = <T>(reading: Promise<T>): Promise<T> =>
  reading.catch((error) => {
    throw readFailure(error).kind === 'unreachable' ? new NotSent() : error;
  });

/** Replaces the advice in a text by the server's reason: "SIP couldn't be paused. This SIP is cancelled." */
export const withReason = (text: string, reason?: string): string =>
  reason ? `${text.replace(/(\. |, please |[.!]$).*/i, '')}. ${reason}` : text;

export const UNREACHABLE_TEXT = 'We could not reach Vontra. Nothing is lost: please try again in a moment.';
