import { type Shown, textOf } from './flow';
import type { Decision, Play } from './play';
import { Stuck } from './user';

/**
 * The same rules judge every flow and disturbance. Each function returns a line for every rule that was broken:
 *
 * 1. The server has done what the user decided, once, with the figures that were on the screen.
 * 2. The last message that the user reads agrees with the server, and so does the list.
 * 3. Input on other screens is kept, and the app changes screens only when the user does.
 * 4. Every screen can be left, and Home can be reached.
 */

export function effectsBreak(decisions: Decision[], effects: string[]): string[] {
  return [...new Set(effects)].flatMap((effect) => {
    const times = effects.filter((one) => one === effect).length;
    if (!decisions.some((decision) => decision.effect === effect)) return `1: done without a decision: ${effect}`;
    return times > 1 ? `1: decided once, done ${times} times: ${effect}` : [];
  });
}

function messageBreaks(play: Play, decision: Decision, isDone: boolean): string | [] {
  const { effect, isCancelled } = decision;
  const read = play.lastMessage(decision);
  if (!read) {
    if (play.mayBeSilent || (isCancelled && !isDone) || (play.flow.isSilent && isDone)) return [];
    const what = isDone ? 'was done' : 'was not done';
    return isCancelled
      ? `1: cancelled, but ${what}, and the user was not told: ${effect}`
      : `2: ${what}, and the user was not told: ${effect}`;
  }
  const { outcome, line } = read;
  if (outcome === 'done' && !isDone) return `2: the user reads "${line}", but the server has not: ${effect}`;
  if (outcome === 'failed' && isDone) return `2: the user reads "${line}", but the server has: ${effect}`;
  if (outcome === 'unknown' && play.canAsk) return `2: the server could be asked, but the user still reads "${line}"`;
  return [];
}

/** What one user decided must neither happen to the next one nor be shown to them. */
async function nextUserBreaks(play: Play): Promise<string[]> {
  const { nextUser, user, flow, decisions } = play;
  if (!nextUser) return [];
  const has = await play.serverState(nextUser.person);
  const breaks = has.join() === nextUser.had.join() ? [] : [`1: it happened to the next user: ${has.join(', ')}`];
  const words = decisions.map(({ thing }) => textOf(flow.done, thing));
  const told = user.lines.slice(nextUser.readFrom).find((line) => words.some((word) => line.match(word)));
  return told ? [...breaks, `2: the next user reads "${told}"`] : breaks;
}

/** Compares the texts on a screen with the state of the server. */
async function shownBreaks(play: Play, where: string, { done, undone }: Shown, effects: string[]) {
  const breaks: string[] = [];
  for (const { thing, effect } of play.decisions) {
    const isDone = effects.includes(effect);
    const fact = `${isDone ? 'done' : 'not done'}: ${effect}`;
    const [right, wrong] = [isDone ? done : undone, isDone ? undone : done].map((text) => text && textOf(text, thing));
    if (wrong && (await play.user.shows(wrong))) breaks.push(`2: ${where} shows "${wrong}", but ${fact}`);
    if (right && play.canRead && !(await play.user.willShow(right)))
      breaks.push(`2: ${where} lacks "${right}", but ${fact}`);
  }
  return breaks;
}

export async function listBreaks(play: Play, effects: string[]): Promise<string[]> {
  const { at, ...shown } = play.flow.listed;
  await play.user.open(...at);
  await play.user.waitForLoading();
  return shownBreaks(play, 'the list', shown, effects);
}

/** Plays a disturbance, and returns the broken rules. */
export async function judge(play: Play, disturb: () => Promise<void>): Promise<string[]> {
  const { breaks, user, decisions, flow } = play;
  try {
    await disturb();
    const { expectedScreen } = play;
    const screen = await user.screen();
    if (expectedScreen && screen !== expectedScreen)
      breaks.push(`3: the app went from ${expectedScreen} to ${screen} without the user`);
    let effects = await play.effects();
    const [only] = decisions;
    for (let tries = 0; only && !only.isCancelled && play.lastMessage(only)?.outcome === 'failed'; tries += 1) {
      if (effects.includes(only.effect)) break;
      if (tries === (flow.retries ?? 1)) {
        breaks.push(`1: pressed again after a failure, and not done: ${only.effect}`);
        break;
      }
      await play.retry();
      effects = await play.effects();
    }
    breaks.push(...effectsBreak(decisions, effects));
    breaks.push(...decisions.flatMap((decision) => messageBreaks(play, decision, effects.includes(decision.effect))));
    // After a restart the first page may still be loading.
    if (await user.isLoading()) await user.waitForLoading();
    if (await user.isLoading()) breaks.push(`4: ${await user.screen()} still waits for something`);
    if (flow.offers && screen === play.decidedOn) {
      breaks.push(...(await shownBreaks(play, 'the screen still', { undone: flow.offers }, effects)));
    }
    await user.goHome();
    breaks.push(...(play.nextUser ? await nextUserBreaks(play) : await listBreaks(play, effects)));
  } catch (error) {
    if (!(error instanceof Stuck)) throw error;
    breaks.push(`4: ${error.message}`);
  }
  return breaks;
}
