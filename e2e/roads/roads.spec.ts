import { test } from '../journey';
import { DISTURBANCES } from './disturbances';
import { ROADS } from './index';
import { judge } from './judge';
import { dealtOut, pairsFor } from './pairs';
import { Play } from './play';
import { User } from './user';

// A pair takes some seconds; only a stalled machine needs more than the usual limit.
test.setTimeout(240_000);

const asked = process.env.ROADS;
const pairs = asked === undefined ? dealtOut(ROADS) : pairsFor(ROADS, JSON.parse(asked));

for (const { road, disturbance, operation } of pairs) {
  const title = `${road.name} | ${disturbance}${road.sends.length > 1 ? ` | ${operation}` : ''}`;
  test(title, async ({ page, journey }, { annotations }) => {
    const play = new Play(road, new User(page, journey, road.person));
    await play.begin();
    const breaks = await judge(play, () => DISTURBANCES[disturbance].play(play, operation));
    for (const description of breaks) annotations.push({ type: 'break', description });
    if (breaks.length > 0) throw new Error(breaks.join('\n'));
  });
}
