import { test } from '../journey';
import { casesFor, sampleCases } from './cases';
import { DISTURBANCES } from './disturbances';
import { FLOWS } from './index';
import { judge } from './judge';
import { Play } from './play';
import { User } from './user';

// A case takes some seconds. Only a busy machine needs more than the usual limit.
test.setTimeout(240_000);

const asked = process.env.FLOW_WORDS;
const cases = asked === undefined ? sampleCases(FLOWS) : casesFor(FLOWS, JSON.parse(asked));

for (const { flow, disturbance, operation } of cases) {
  const title = `${flow.name} | ${disturbance}${flow.sends.length > 1 ? ` | ${operation}` : ''}`;
  test(title, async ({ page, journey }, { annotations }) => {
    const play = new Play(flow, new User(page, journey, flow.person));
    await play.begin();
    const breaks = await judge(play, () => DISTURBANCES[disturbance].play(play, operation));
    for (const description of breaks) annotations.push({ type: 'break', description });
    if (breaks.length > 0) throw new Error(breaks.join('\n'));
  });
}
