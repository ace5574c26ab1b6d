import { ApolloClient, ApolloLink, gql } from '@apollo/client';
import { Observable } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { createCache } from './cache';
import { followingCache } from './hooks';

const query = gql`query Sips { sips { id status } }`;
const answer = (status: string) => ({ sips: [{ __typename: 'Sip', id: 'a', status }] });

it('shows a cache write that was made during a refetch that fails', async () => {
  let isDown = false;
  let fail = (_: Error): void => undefined;
  const link = new ApolloLink(
    () =>
      new Observable((observer) => {
        if (isDown) fail = (error) => observer.error(error);
        else {
          observer.next({ data: answer('ON') });
          observer.complete();
        }
      }),
  );
  const client = new ApolloClient({ cache: createCache(), link });
  const watched = client.watchQuery(followingCache({ query, fetchPolicy: 'network-only' }));
  const seen: unknown[] = [];
  watched.subscribe(({ data }) => seen.push(data));
  await vi.waitFor(() => expect(seen.at(-1)).toEqual(answer('ON')));

  isDown = true;
  // The screen refetches, and the user pauses the SIP before the response.
  const refetched = watched.refetch().catch(() => undefined);
  client.writeQuery({ query, data: answer('PAUSED') });
  await vi.waitFor(() => expect(seen.at(-1)).toEqual(answer('PAUSED')));
  fail(new Error('No connection'));
  await refetched;
  expect(seen.at(-1)).toEqual(answer('PAUSED'));
});
