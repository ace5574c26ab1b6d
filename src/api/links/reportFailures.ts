import { ApolloLink } from '@apollo/client';
import type { GraphQLFormattedError } from 'graphql';
import { tap } from 'rxjs';

export interface FailedAttempt {
  operationName: string;
  graphQLErrors?: string[];
  errorName?: string;
  errorMessage?: string;
  timeTaken: number;
}

interface Outcomes {
  now(): number;
  onFailure(attempt: FailedAttempt, error: unknown): void;
  /** The server has ended the session of the request. */
  onUnauthenticated(sid: string | null): void;
}

const bodyErrors = (error: unknown): readonly GraphQLFormattedError[] => {
  const text = (error as { bodyText?: string })?.bodyText;
  try {
    return (text && (JSON.parse(text) as { errors?: GraphQLFormattedError[] }).errors) || [];
  } catch {
    return [];
  }
};

/**
 * Reports each attempt that failed, through the transport or with GraphQL errors. The result is passed on unchanged.
 */
export const reportFailures = ({ now, onFailure, onUnauthenticated }: Outcomes) =>
  new ApolloLink((operation, forward) => {
    const started = now();
    const failed = (errors: readonly GraphQLFormattedError[], transportError?: Error) => {
      const operationName = operation.operationName ?? '';
      const messages = errors.map((error) => error.message);
      const isSignedOut = (transportError as { statusCode?: number } | undefined)?.statusCode === 401;
      if (isSignedOut || errors.some((error) => error.extensions?.code === 'UNAUTHENTICATED')) {
        onUnauthenticated(operation.getContext().sid ?? null);
      }
      onFailure(
        {
          operationName,
          ...(messages.length > 0 ? { graphQLErrors: messages } : null),
          ...(transportError ? { errorName: transportError.name, errorMessage: transportError.message } : null),
          timeTaken: now() - started,
        },
        transportError ?? new Error(messages.join(',') || `${operationName} Error`),
      );
    };
    return forward(operation).pipe(
      tap({
        next: (answer) => {
          if ('errors' in answer && answer.errors?.length) failed(answer.errors);
        },
        error: (error: Error) => failed(bodyErrors(error), error),
      }),
    );
  });
