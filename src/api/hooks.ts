import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { useLazyQuery, useMutation, useQuery } from '@apollo/client/react';

// One hook for each operation, bound to its document. The generated files call these.

export const queryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options: useQuery.Options<Data, Variables> = {} as useQuery.Options<Data, Variables>) =>
    useQuery<Data, Variables>(document, options as never) as useQuery.Result<Data, Variables>;

export const lazyQueryHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useLazyQuery.Options<Data, Variables>) =>
    useLazyQuery<Data, Variables>(document, options);

export const mutationHook =
  <Data, Variables extends OperationVariables>(document: TypedDocumentNode<Data, Variables>) =>
  (options?: useMutation.Options<Data, Variables>) =>
    useMutation<Data, Variables>(document, options);
