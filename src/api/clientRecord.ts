import type { ApolloCache, OperationVariables, TypedDocumentNode } from '@apollo/client';
import { cache } from './cache';

type Named<T> = T extends readonly (infer Item)[]
  ? Named<Item>[]
  : T extends object
    ? { [K in keyof Omit<T, '__typename'>]: Named<T[K]> } & { __typename: string }
    : T;

/**
 * A client-only record: one root field of the cache, read and written through one document, so that a writer cannot
 * forget a field that a reader asks for.
 */
export function clientRecord<Data, Field extends keyof Data & string>(
  document: TypedDocumentNode<Data, OperationVariables>,
  field: Field,
) {
  return {
    document,
    read: (from: ApolloCache = cache): Data[Field] | null => from.readQuery<Data>({ query: document })?.[field] ?? null,
    write: (value: Named<NonNullable<Data[Field]>>, to: ApolloCache = cache): void => {
      to.writeQuery({ query: document, data: { [field]: value } as never });
    },
  };
}
