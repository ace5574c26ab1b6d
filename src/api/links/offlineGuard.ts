import { ApolloLink } from '@apollo/client';
import { OperationTypeNode } from 'graphql';
import { from, switchMap, throwError } from 'rxjs';
import { INTERNET_CONNECTION_NOT_AVAILABLE, NO_INTERNET_ERROR_HANDLED } from '@/names/constants';
import type { NetworkMonitor } from '@/platform/network/types';

interface Guard {
  network: Pick<NetworkMonitor, 'settled'>;
  /** Tells the user and the reports; the caller gets an error that says that this has been done. */
  onRefused(error: Error, isRead: boolean): void;
}

/** Refuses a request while the device is offline. The first requests of a start wait for the first report. */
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
