import { expect, it } from 'vitest';
import { checkStillHeld } from './stillHeld';

it.each([
  [100.0004, 'sold'],
  [90, 'kept'],
  // Bought since, which the user has not seen either.
  [110, 'kept'],
])('of 100 units that the user has seen, %d are there now: they are %s', async (now, outcome) => {
  const check = checkStillHeld(Promise.resolve(now), 100).then(
    () => 'sold',
    () => 'kept',
  );
  expect(await check).toBe(outcome);
});
