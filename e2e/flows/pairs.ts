import { arrangePair, canRunTogether } from './arrangePair';
import { type AnyFlow, textOf } from './flow';
import { effectsBreak, listBreaks } from './judge';
import { outcomeOf } from './phrases';
import { type Decision, Play } from './play';
import { Stuck, type User } from './user';

/**
 * Plays two flows of one person at the same time. The answer to the first one is held back while the user is in the
 * second. "typed": it comes before the last press of the second flow. "done": it comes after the second flow is done.
 */
const MOMENTS = ['typed', 'done'] as const;
type Moment = (typeof MOMENTS)[number];

export interface FlowPair {
  first: AnyFlow;
  second: AnyFlow;
  moment: Moment;
}

/** All pairs that one person can be in at the same time, whose names contain these words. */
export const pairsFor = (flows: AnyFlow[], [one = '', other = '', when = '']: string[]): FlowPair[] =>
  flows.flatMap((first) =>
    flows.flatMap((second) =>
      MOMENTS.filter(
        (moment) =>
          first.name.includes(one) &&
          second.name.includes(other) &&
          moment.includes(when) &&
          canRunTogether(first, second),
      ).map((moment) => ({ first, second, moment })),
    ),
  );

/** A few pairs for `npm run test:all`, from all over the table. */
export function samplePairs(flows: AnyFlow[]): FlowPair[] {
  const all = pairsFor(flows, []);
  const COUNT = 12;
  return Array.from({ length: COUNT }, (_, place) => all[Math.floor(((place + 0.5) * all.length) / COUNT)]!);
}

/** Seconds after which every toast has closed. */
const MESSAGE_SECONDS = 20;

/** No failure: the way back may lead to the checkout, where the order is paid after all. */
const NOT_PAID = /it is not paid yet/;

/** Checks that the user was told the outcome. An order whose payment was never reached is reported as not paid. */
function messageBreaks({ flow, user }: Play, { thing, effect, readFrom }: Decision, isDone: boolean): string[] {
  const done = textOf(flow.done, thing);
  const isWord = (line: string) => {
    const outcome = outcomeOf(line);
    return isDone ? Boolean(line.match(done)) || outcome === 'done' : outcome === 'failed' || outcome === 'unknown';
  };
  const isTold = user.lines.slice(readFrom).some(isWord);
  return isTold || (isDone && flow.isSilent)
    ? []
    : [`2: was ${isDone ? '' : 'not '}done, and the user was not told: ${effect}`];
}

/** Whether a value is the same apart from its format: "2000" becomes "2000.00" when the user leaves the field. */
const isSameValue = (typed: string, left: string) =>
  typed === left || Number(typed.replace(/\D/g, '') || Number.NaN) === Number.parseFloat(left.replace(/[^\d.]/g, ''));

/** Releases the first answer. A user on another screen must stay there, and keep their input. */
async function releaseFirst(first: Play, breaks: string[]): Promise<void> {
  const { user } = first;
  const [screen, typed] = [await user.screen(), user.typed];
  await first.release();
  await first.waitForOutcome(MESSAGE_SECONDS);
  const now = await user.screen();
  // Going back from the second flow may lead to the first one, which continues as soon as it can.
  if (screen === first.decidedOn) return;
  if (now !== screen) {
    breaks.push(`3: the app went from ${screen} to ${now} without the user`);
    return;
  }
  const field = typed && user.field(typed.field);
  if (!field || !(await field.count())) return;
  const left = await field.inputValue();
  if (!isSameValue(typed.text, left)) breaks.push(`3: "${typed.text}" was typed, and now reads "${left}"`);
}

async function playBoth(first: Play, second: Play, moment: Moment, breaks: string[]): Promise<void> {
  const { user, flow } = first;
  const operation = flow.sends.at(-1)!;
  await first.reach();
  await first.next(operation, { kind: 'hold' });
  await first.decide();
  await first.waitUntilHeld(operation);
  user.typed = undefined;
  const which = second.thing('other') ? 'other' : 'one';
  await second.reach(which);
  if (moment === 'typed') await releaseFirst(first, breaks);
  await second.decide(which);
  await second.waitForOutcome(MESSAGE_SECONDS);
  await user.advance(MESSAGE_SECONDS);
  if (moment === 'done') {
    user.typed = undefined;
    // If the second flow had to wait for the first one, it only continues now, and the user has stayed with it.
    const isOver = (await second.effects()).includes(second.decisions[0]!.effect);
    await releaseFirst(first, isOver ? breaks : []);
  }
  await user.goHome();
  await user.advance(MESSAGE_SECONDS);
}

async function outcomeBreaks(plays: Play[]): Promise<string[]> {
  const breaks: string[] = [];
  const decisions = plays.flatMap((play) => play.decisions);
  let isAllDone = true;
  for (const play of plays) {
    const effects = await play.effects();
    const [decision] = play.decisions;
    const isDone = effects.includes(decision!.effect);
    isAllDone &&= isDone;
    breaks.push(...effectsBreak(decisions, effects), ...messageBreaks(play, decision!, isDone));
  }
  if (!isAllDone) return breaks;
  const failures = plays[0]!.user.lines
    .slice(decisions[0]!.readFrom)
    .filter((line) => outcomeOf(line) === 'failed' && !NOT_PAID.test(line));
  return [...breaks, ...[...new Set(failures)].map((line) => `2: nothing failed, and the user reads "${line}"`)];
}

/** Plays both flows, and returns the broken rules. */
export async function playPair(user: User, { first, second, moment }: FlowPair): Promise<string[]> {
  const plays: [Play, Play] = [new Play(first, user), new Play(second, user)];
  const arranged = await arrangePair(user.journey, first, second);
  for (const [index, play] of plays.entries()) await play.setUp(arranged[index]!);
  await user.start();
  const breaks: string[] = [];
  try {
    await playBoth(...plays, moment, breaks);
    breaks.push(...(await outcomeBreaks(plays)));
    for (const play of plays) breaks.push(...(await listBreaks(play, await play.effects())));
  } catch (error) {
    if (!(error instanceof Stuck)) throw error;
    breaks.push(`4: ${error.message}`);
  }
  return breaks;
}
