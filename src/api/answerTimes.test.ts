import { ApolloClient, ApolloLink, gql } from '@apollo/client';
import { Observable } from 'rxjs';
import { beforeEach, expect, it, vi } from 'vitest';
import { answerTimes, isStale } from './answerTimes';
import { createCache } from './cache';

const query = gql`query Fund($id: ID!) { fund(id: $id) { name } }`;
const data = { fund: { __typename: 'Fund', name: 'Zentra' } };
const [one, other] = [{ id: '1' }, { id: '2' }];

beforeEach(() => {
  vi.useFakeTimers({ now: 1e12 });
});

const clientOf = (answer: object) =>
  new ApolloClient({
    cache: createCache(),
    link: answerTimes().concat(
      new ApolloLink(
        () =>
          new Observable((observer) => {
            observer.next(answer);
            observer.complete();
          }),
      ),
    ),
  });

it('counts a response as stale unless the server has answered the same query within the hour', async () => {
  await clientOf({ errors: [{ message: 'No' }] })
    .query({ query, variables: one })
    .catch(() => undefined);
  expect(isStale(query, one)).toBe(true);

  await clientOf({ data }).query({ query, variables: one });
  expect([isStale(query, one), isStale(query, other)]).toEqual([false, true]);
  vi.advanceTimersByTime(3_600_000);
  expect(isStale(query, one)).toBe(true);
});

it('never counts a client-only record as stale', () => {
  expect(isStale(gql`query Recent { recentFunds { funds } }`)).toBe(false);
});
