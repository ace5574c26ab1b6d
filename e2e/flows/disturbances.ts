import type { Fault } from '../../sandbox/faults';
import type { DisturbanceName } from './flow';
import { NOTHING_THERE, PROMISE, REFUSAL } from './phrases';
import type { Play } from './play';

const FOR_EVER = 1_000_000;
const LONGEST_TOAST = 15;
const ELSEWHERE = 'Share a few words of feedback';

interface Disturbance {
  /** Plays the flow with this disturbance, until nothing more happens by itself. */
  play: (play: Play, operation: string) => Promise<void>;
  /** Which request it affects if a flow sends several. */
  strikes: 'each' | 'first' | 'last';
}

/** The server makes the change, and holds its answer back until the user has done something else. */
const held = (
  meanwhile: (play: Play, operation: string) => Promise<void>,
  strikes: Disturbance['strikes'] = 'last',
): Disturbance => ({
  strikes,
  async play(play, operation) {
    await play.reach();
    await play.next(operation, { kind: 'hold' });
    await play.decide();
    await play.waitUntilHeld(operation);
    await meanwhile(play, operation);
    await play.release();
    await play.waitForOutcome(play.mayBeSilent ? 3 : undefined);
  },
});

/** The request or its answer fails, and the user stays on the page. */
const failing = (fault: Fault, strikes: Disturbance['strikes'] = 'last'): Disturbance => ({
  strikes,
  async play(play, operation) {
    await play.reach();
    await play.next(operation, fault);
    await play.decide();
    await play.waitForOutcome();
  },
});

/** The change is made, but the list that the user has seen before can't be refetched: once, or not at all. */
function unread(fault: Fault & { times?: number }): Disturbance {
  const { strikes, play: playHeld } = held(async (play) => {
    play.canRead = false;
    play.canAsk &&= !fault.times;
    await play.next('reads', fault);
  });
  return {
    strikes,
    async play(play, operation) {
      await play.user.open(...play.flow.listed.at);
      await play.user.waitForRequests();
      await playHeld(play, operation);
    },
  };
}

function offline(meanwhile: (play: Play) => Promise<unknown>, isThere = false): Disturbance {
  return {
    strikes: 'last',
    async play(play) {
      if (isThere) await play.reach();
      const before = play.user.lines.length;
      await play.user.goOffline();
      await meanwhile(play);
      const claims = play.user.lines.slice(before).filter((line) => NOTHING_THERE.test(line));
      play.breaks.push(...claims.map((line) => `2: offline, the user reads "${line}"`));
      await play.user.goOnline();
      await play.retry();
    },
  };
}

const DEAD_SECONDS = 180;
const TOLD_WITHIN_SECONDS = 30;

/**
 * From the last press on, nothing comes through for three minutes, though the phone reports a connection. The server has
 * made the change before, unless the request `isUnsent`.
 */
const dead = (
  meanwhile: (play: Play) => Promise<unknown>,
  { isUnsent = false, afterwards = async (_play: Play) => {} } = {},
): Disturbance => ({
  strikes: 'last',
  async play(play, operation) {
    await play.reach();
    const mendLine = await play.user.loseLine(isUnsent ? undefined : operation);
    await play.decide();
    if (!isUnsent) await play.user.waitForCheckout();
    await meanwhile(play);
    await play.passTime(DEAD_SECONDS);
    await mendLine();
    await afterwards(play);
    // What the user has read until then may have been that nothing can be reached.
    await play.passTime(TOLD_WITHIN_SECONDS);
    await play.waitForOutcome();
    // The last sentence may leave the outcome open, unless the page has promised to tell it.
    play.canAsk &&= play.user.lines.some((line) => PROMISE.test(line));
  },
});

const goesBack = async ({ user }: Play) => {
  await user.advance(5);
  await user.changesScreen(() => user.goBack());
};
const leaves = async ({ user }: Play) => {
  await user.advance(5);
  await user.goHome();
};

export const DISTURBANCES: Record<DisturbanceName, Disturbance> = {
  'held: wait': held(({ user }) => user.advance(20)),
  'held: back': held((play) => play.cancelBy(() => play.user.goBack()), 'each'),
  'held: cancel': held((play) => play.cancelBy(() => play.flow.cancel!(play.user)), 'first'),
  'held: change': held(async (play) => {
    const change = () => play.user.tries(() => play.flow.change!(play.user));
    if (await change()) return play.applyChange();
    // What covers the form has to be closed first.
    await play.cancelBy(() => play.user.goBack());
    await change();
  }, 'each'),
  /** A link opens another screen, where the user types something. */
  'held: away': held(async (play) => {
    const { user } = play;
    await user.open('GIVE_FEEDBACK_ROUTE');
    await user.type(ELSEWHERE, 'Half a sentence');
    const there = await user.screen();
    await play.release();
    await play.waitForOutcome(10);
    if ((await user.screen()) !== there) {
      play.breaks.push(`3: the app went from ${there} to ${await user.screen()} while the user was typing`);
      return;
    }
    const left = await user.field(ELSEWHERE).inputValue();
    if (left !== 'Half a sentence') play.breaks.push(`3: the input on the other screen is now "${left}"`);
    await user.goBack();
  }),
  /** A link opens the same screen for another thing, and the user does that as well. */
  'held: other': held(async (play) => {
    const [first] = play.decisions;
    if (!(await play.user.tries(() => play.reach('other')))) {
      // The forms of one tax return wait for each other.
      await play.release();
      await play.reach('other');
    }
    await play.decide('other');
    // It may have to wait for the first one. Stop before the first answer counts as lost.
    await play.waitForOutcome(20);
    // The first one may end with the same message, so wait until this one has disappeared.
    await play.user.advance(LONGEST_TOAST);
    play.forgetEarlierMessages(first!);
    await play.release();
    await play.waitForOutcome(LONGEST_TOAST, first);
  }),
  'held: reopen': held(async (play) => {
    play.mayBeSilent = true;
    await play.user.page.reload();
    await play.user.waitForHome();
  }),
  'held: user': held(async (play) => {
    play.mayBeSilent = true;
    const person = await play.user.switchUser();
    play.nextUser = { person, had: await play.serverState(person), readFrom: play.user.lines.length };
  }),
  /** The user begins the flow again, which is still the same decision. The app may prevent it. */
  'held: again': held((play) => play.beginAgain()),

  'lost: request': failing({ kind: 'fail', status: 0 }, 'each'),
  'lost: answer': failing({ kind: 'lose' }, 'each'),
  /** The gateway times out at once, and the server finishes half a minute later. */
  late: {
    strikes: 'last',
    async play(play, operation) {
      await failing({ kind: 'late', seconds: 30 }).play(play, operation);
      for (let passed = 0; passed < 35; passed += 5) await play.user.advance(5);
      await play.waitForOutcome(0);
    },
  },
  refused: failing({ kind: 'refuse', message: REFUSAL }),

  'unread: once': unread({ kind: 'refuse', message: REFUSAL }),
  'unread: ever': unread({ kind: 'fail', status: 503, times: FOR_EVER }),

  /** The user tries the flow without a connection, and then with one. */
  'offline: start': offline((play) => play.user.tries(() => play.reach())),
  /** The connection is lost before the last press. */
  'offline: press': offline(async (play) => {
    await play.decide();
    await play.waitForOutcome(5);
    const [made] = play.decisions;
    if (!play.lastMessage(made!)) play.breaks.push('2: offline, the last press is answered by nothing');
  }, true),
  'dead: stay': dead(async () => {}),
  'dead: back': dead(goesBack),
  'dead: unsent': dead(leaves, { isUnsent: true }),
  /** Does the same again once the line is back. */
  'dead: again': dead(goesBack, { afterwards: (play) => play.beginAgain() }),
  /** Leaves only after the page has given up. */
  'dead: later': dead(async (play) => {
    await play.waitForOutcome();
    await goesBack(play);
  }),
  twice: {
    strikes: 'last',
    async play(play) {
      await play.reach();
      await play.decide('one', { twice: true });
      await play.waitForOutcome();
    },
  },
};
