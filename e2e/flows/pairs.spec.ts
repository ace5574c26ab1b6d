import { test } from '../journey';
import { FLOWS } from './index';
import { pairsFor, playPair, samplePairs } from './pairs';
import { User } from './user';

test.setTimeout(240_000);

const asked = process.env.PAIR_WORDS;
const pairs = asked === undefined ? samplePairs(FLOWS) : pairsFor(FLOWS, JSON.parse(asked));

for (const pair of pairs) {
  const { first, second, moment } = pair;
  test(`${first.name} | ${second.name} | ${moment}`, async ({ page, journey }, { annotations }) => {
    const breaks = await playPair(new User(page, journey, first.person), pair);
    for (const description of breaks) annotations.push({ type: 'break', description });
    if (breaks.length > 0) throw new Error(breaks.join('\n'));
  });
}
