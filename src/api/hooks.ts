import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery } from '@apollo/client/react';

// One hook for each operation, bound to its document. The generated files call these.

/** The options may be left out only where no variable is needed. */
type Given<Options, Variables> = Record<never, never> extends Variables ? [options?: Options] : [options: Options];

export const queryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (...[options]: Given<useQuery.Options<Data, Variables>, Variables>): useQuery.Result<Data, Variables> =>
    useQuery<Data, Variables>(document, (options ?? {}) as useQuery.Options<Data, Variables>);

export const lazyQueryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useLazyQuery.Options<Data, Variables>) =>
    useLazyQuery<Data, Variables>(document, options);

export const mutationHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useMutation.Options<Data, Variables>) =>
    useMutation<Data, Variables>(document, options);
