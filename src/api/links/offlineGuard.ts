import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { from, switchMap, throwError } from 'rxjs';
import { INTERNET_CONNECTION_NOT_AVAILABLE, NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import type { NetworkMonitor } from '@/platform/network/types';

interface Guard {
  network: Pick<NetworkMonitor, 'settled'>;
  /** Shows and reports the error. The caller gets an error of kind "offline", and needn't show another one. */
  onRefused(error: Error, isRead: boolean): void;
}

/** Fails requests while the device is offline. After the start it waits until the network state is known. */
export const offlineGuard = ({ network, onRefused }: Guard) =>
  new ApolloLink((operation, forward) =>
    from(network.settled()).pipe(
      switchMap((state) => {
        if (state !== 'offline') return forward(operation);
        onRefused(new Error(INTERNET_CONNECTION_NOT_AVAILABLE), operation.operationType === OperationTypeNode.QUERY);
        return throwError(() => new Error(NO_INTERNET_ERROR_HANDLED));
      }),
    ),
  );
