/*
 * Registers one test for each pair of errands, dealt from all roads unless ERRANDS picks them as
 * JSON.
 */
import { test } from '../journey';
import { dealtErrands, errandsFor, playErrands } from './errands';
import { ROADS } from './index';
import { User } from './user';

test.setTimeout(240_000);

const asked = process.env.ERRANDS;
const errands = asked === undefined ? dealtErrands(ROADS) : errandsFor(ROADS, JSON.parse(asked));

for (const pair of errands) {
  const { first, second, moment } = pair;
  test(`${first.name} | ${second.name} | ${moment}`, async ({ page, journey }, { annotations }) => {
    const breaks = await playErrands(new User(page, journey, first.person), pair);
    // Each break gets its own annotation before the throw, which ends the test with all of them
    // joined.
    for (const description of breaks) annotations.push({ type: 'break', description });
    if (breaks.length > 0) throw new Error(breaks.join('\n'));
  });
}
