import { expect, it } from 'vitest';
import { destination } from './destination';
import { fakeStack } from './fakeStack';
import type { Navigation } from './types';

// The type check is the test: it fails if a line below `@ts-expect-error` is valid.
it('accepts only the declared parameters of a route', () => {
  const stack = fakeStack('MAIN_ROUTE');
  const navigation: Pick<Navigation, 'navigate' | 'push' | 'replaceTop'> = stack;
  // @ts-expect-error The fund is missing.
  navigation.push('NEW_FUND_ROUTE');
  // @ts-expect-error The parameter has another name.
  navigation.navigate('NEW_FUND_ROUTE', { fund: 7 });
  // @ts-expect-error The intro takes nothing.
  navigation.replaceTop('ONBOARDING_CAROUSEL_ROUTE', { fundId: 7 });
  // @ts-expect-error `destination` is checked as well.
  navigation.push(...destination('NEW_FUND_ROUTE', { fund: 7 }));
  navigation.push(...destination('NEW_FUND_ROUTE', { fundId: 7 }));
  expect(stack.top()).toEqual({ fundId: 7 });
});
