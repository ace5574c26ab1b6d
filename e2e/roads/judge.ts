import type { Decision, Play } from './play';
import { type Shown, textOf } from './road';
import { Stuck } from './user';

/**
 * The rules, the same for every road and disturbance. Each gives what breaks it, in a line for a developer:
 *
 * 1. Each effect goes back to one decision that stands, about the thing and with the figures of that moment.
 * 2. The last word that the user reads, there and in the list, agrees with the server.
 * 3. What was typed elsewhere stays, and screens come and go by the user's own step alone.
 * 4. Every screen can be left, and Home is reached.
 */

export function effectsBreak(decisions: Decision[], effects: string[]): string[] {
  return [...new Set(effects)].flatMap((effect) => {
    const times = effects.filter((one) => one === effect).length;
    if (!decisions.some((decision) => decision.effect === effect)) return `1: nobody decided what happened: ${effect}`;
    return times > 1 ? `1: decided once, done ${times} times: ${effect}` : [];
  });
}

function wordBreaks(play: Play, decision: Decision, isDone: boolean): string | [] {
  const { effect, takenBack } = decision;
  const read = play.wordOn(decision);
  if (!read) {
    if (play.mayBeSilent || (takenBack && !isDone) || (play.road.isSilent && isDone)) return [];
    const what = isDone ? 'was done' : 'was not done';
    return takenBack
      ? `1: taken back, ${what}, and nobody was told: ${effect}`
      : `2: ${what}, and nobody was told: ${effect}`;
  }
  const { word, line } = read;
  if (word === 'done' && !isDone) return `2: the user reads "${line}", but the server has not: ${effect}`;
  if (word === 'failed' && isDone) return `2: the user reads "${line}", but the server has: ${effect}`;
  if (word === 'unknown' && play.canAsk) return `2: the server could be asked, but the user still reads "${line}"`;
  return [];
}

/** What one user decided neither happens to the next one nor is told to them. */
async function heirBreaks(play: Play): Promise<string[]> {
  const { heir, user, road, decisions } = play;
  if (!heir) return [];
  const has = await play.holds(heir.person);
  const breaks = has.join() === heir.had.join() ? [] : [`1: it happened to the next user: ${has.join(', ')}`];
  const words = decisions.map(({ thing }) => textOf(road.done, thing));
  const told = user.lines.slice(heir.readFrom).find((line) => words.some((word) => line.match(word)));
  return told ? [...breaks, `2: the next user reads "${told}"`] : breaks;
}

/** What stands on a screen, against what the server holds. */
async function shownBreaks(play: Play, where: string, { done, undone }: Shown, effects: string[]) {
  const breaks: string[] = [];
  for (const { thing, effect } of play.decisions) {
    const isDone = effects.includes(effect);
    const fact = `${isDone ? 'done' : 'not done'}: ${effect}`;
    const [right, wrong] = [isDone ? done : undone, isDone ? undone : done].map((text) => text && textOf(text, thing));
    if (wrong && (await play.user.shows(wrong))) breaks.push(`2: ${where} shows "${wrong}", but ${fact}`);
    if (right && play.canRead && !(await play.user.comes(right)))
      breaks.push(`2: ${where} lacks "${right}", but ${fact}`);
  }
  return breaks;
}

export async function listBreaks(play: Play, effects: string[]): Promise<string[]> {
  const { at, ...shown } = play.road.listed;
  await play.user.open(...at);
  await play.user.rests();
  return shownBreaks(play, 'the list', shown, effects);
}

/** Plays it, and gives what broke. */
export async function judge(play: Play, disturb: () => Promise<void>): Promise<string[]> {
  const { breaks, user, decisions, road } = play;
  try {
    await disturb();
    const { standsOn } = play;
    const screen = await user.screen();
    if (standsOn && screen !== standsOn) breaks.push(`3: ${standsOn} was left for ${screen}, by no step of the user`);
    let effects = await play.effects();
    const [only] = decisions;
    const hasFailed = only && !only.takenBack && !effects.includes(only.effect) && play.wordOn(only)?.word === 'failed';
    if (hasFailed) {
      await play.triesAgain();
      effects = await play.effects();
      if (!effects.includes(only.effect)) breaks.push(`1: pressed again after a failure, and not done: ${only.effect}`);
    }
    breaks.push(...effectsBreak(decisions, effects));
    breaks.push(...decisions.flatMap((decision) => wordBreaks(play, decision, effects.includes(decision.effect))));
    // Where the app has just begun anew, its first page may still be on its way.
    if (await user.isWaiting()) await user.rests();
    if (await user.isWaiting()) breaks.push(`4: ${await user.screen()} still waits for something`);
    if (road.offers && screen === play.decidedOn) {
      breaks.push(...(await shownBreaks(play, 'the screen still', { undone: road.offers }, effects)));
    }
    await user.leaves();
    breaks.push(...(play.heir ? await heirBreaks(play) : await listBreaks(play, effects)));
  } catch (error) {
    if (!(error instanceof Stuck)) throw error;
    breaks.push(`4: ${error.message}`);
  }
  return breaks;
}
