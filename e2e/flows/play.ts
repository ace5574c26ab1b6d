import type { Arranged } from '../../sandbox/domains/arranging';
import type { Fault } from '../../sandbox/faults';
import type { TaxOfficeRecord } from '../../sandbox/filing/taxOffice';
import type { GraphqlAnswer } from '../../sandbox/process';
import type { Journey } from '../journey';
import { type AnyFlow, type Server, textOf } from './flow';
import { type Outcome, outcomeOf } from './phrases';
import { type PersonKey, Stuck, succeeds, type User } from './user';

/** In seconds, longer than the app looks for the outcome of a lost request, and than a late server takes. */
const OUTCOME_SECONDS = 75;

export interface Decision {
  // biome-ignore lint/suspicious/noExplicitAny: each flow has things of its own type.
  thing: any;
  effect: string;
  isCancelled: boolean;
  /** Lines that the user read before this one say nothing about the decision. */
  readFrom: number;
}

const figuresOf = (text: string) => (text.match(/\d[\d,.]*/g) ?? []).map((figure) => figure.replace(/,|\.$/g, ''));

function serverOf({ sandbox }: Journey, person: PersonKey): Server {
  return {
    book: () => sandbox.ask('book', { person }),
    taxReturn: () => sandbox.ask('enterReturn', { person, records: [] }),
    submissions: async () => (await sandbox.ask<TaxOfficeRecord>('taxOffice', { person })).submissions,
    ask: async (query) => (await sandbox.ask<GraphqlAnswer>('graphql', { person, query })).data,
    sent: () => sandbox.read('sent'),
    leads: () => sandbox.ask('leads'),
    bankCorrections: () => sandbox.ask('bankCorrections', { person }),
  };
}

/** One flow under one disturbance: what the user decided, what the server did, and what the user was told. */
export class Play {
  readonly decisions: Decision[] = [];
  /** The screen that the user has gone to. It has to stay, whatever arrives late. */
  expectedScreen: string | undefined;
  /** The screen on which the last decision was made. */
  decidedOn = '';
  /** A user who closes the app or signs out need not be told the outcome. */
  mayBeSilent = false;
  /** The next user, if one has signed in: their state at the server, and how many lines there were before. */
  nextUser: { person: PersonKey; had: string[]; readFrom: number } | undefined;
  /** "We do not know yet" is correct as long as the server can't be asked. */
  canAsk: boolean;
  /** Whether a list can be refetched. */
  canRead = true;
  /** Broken rules that can only be noticed while playing. */
  readonly breaks: string[] = [];
  private before: string[] = [];
  private things: ReturnType<AnyFlow['things']> = [undefined];

  constructor(
    readonly flow: AnyFlow,
    readonly user: User,
  ) {
    this.canAsk = !flow.cannotAsk;
  }

  get journey() {
    return this.user.journey;
  }

  async begin(): Promise<void> {
    const { has = {}, person, isVisitor } = this.flow;
    const arranged: Arranged = await (typeof has === 'function'
      ? has(this.journey)
      : this.journey.arrange(person, has));
    await this.setUp(arranged);
    await this.user.start(isVisitor);
  }

  /** Takes the arranged data, and notes the state of the server before the flow. */
  async setUp(arranged: Arranged): Promise<void> {
    this.things = this.flow.things(arranged);
    this.before = await this.serverState();
  }

  /** The thing that the flow is about, or the other one of its kind. */
  thing(which: 'one' | 'other' = 'one') {
    return this.things[which === 'one' ? 0 : 1];
  }

  serverState(person = this.flow.person): Promise<string[]> {
    return this.flow.serverState(serverOf(this.journey, person));
  }

  /** What has changed at the server since the flow began. */
  async effects(): Promise<string[]> {
    const left = [...this.before];
    return (await this.serverState()).filter((line) => {
      const known = left.indexOf(line);
      if (known >= 0) left.splice(known, 1);
      return known < 0;
    });
  }

  async reach(which: 'one' | 'other' = 'one'): Promise<void> {
    await this.flow.prepare(this.user, this.thing(which));
    // The last input may still be looked up, and nothing can be pressed until then.
    await this.user.waitForRequests();
  }

  /** The last press. Pressing again while the outcome is unknown is the same decision. */
  async decide(which: 'one' | 'other' = 'one', { twice = false } = {}): Promise<void> {
    const thing = this.thing(which);
    const effect = this.flow.effect(thing);
    let decision = this.decisions.find((made) => made.effect === effect);
    if (!decision) {
      decision = { thing, effect, isCancelled: false, readFrom: 0 };
      this.decisions.push(decision);
    }
    decision.readFrom = this.user.lines.length;
    this.expectedScreen = undefined;
    this.decidedOn = await this.user.screen();
    const { press } = this.flow;
    if (typeof press === 'string') return twice ? this.user.pressTwice(press) : this.user.press(press);
    await press(this.user, thing);
    if (twice) await this.user.tries(() => press(this.user, thing));
  }

  /** The user begins the flow again, unless the app prevents it. */
  async beginAgain(): Promise<void> {
    try {
      await this.user.goHome();
    } catch (error) {
      if (error instanceof Stuck) return;
      throw error;
    }
    // If the user has read that it is done, another press would be a new decision.
    const hasRead = () => this.lastMessage(this.decisions[0]!)?.outcome === 'done';
    if (hasRead() || !(await this.user.tries(() => this.reach())) || hasRead()) return;
    // The message may also arrive above the button, right before the press.
    await this.user.tries(async () => hasRead() || (await this.decide()));
  }

  /** If the flow's row says so, the changed input is what the user has decided. */
  applyChange(): void {
    const { changed, effect } = this.flow;
    if (changed) Object.assign(this.decisions.at(-1)!, { thing: changed, effect: effect(changed) });
  }

  /** The user closes, cancels or goes back. From then on the change may only be made if they are told. */
  async cancelBy(step: () => Promise<void>): Promise<void> {
    // By then the app shows that the request is in progress.
    await this.user.advance(1);
    const hasMoved = await this.user.changesScreen(step);
    // The screen that the user leaves stays until its transition has ended.
    await this.user.advance(1);
    // If nothing has changed, the question can't be cancelled any more, and the user waits for the outcome.
    if (!hasMoved) return;
    for (const decision of this.decisions) decision.isCancelled = true;
    await this.expectThisScreen();
  }

  async expectThisScreen(): Promise<void> {
    this.expectedScreen = await this.user.screen();
  }

  next(operation: string, fault: Fault & { times?: number }): Promise<void> {
    return this.journey.next(operation, fault);
  }

  /** Waits until the server has made the change and holds its answer back. */
  async waitUntilHeld(operation: string): Promise<void> {
    await this.journey.sandbox.ask('held', { operation });
    this.user.held = 1;
  }

  async release(): Promise<void> {
    this.user.held = 0;
    await this.journey.sandbox.ask('release');
  }

  /** After reading that it failed, the user may press again, and then it has to work. */
  async retry(): Promise<void> {
    await this.user.goHome();
    await this.user.waitForLoading();
    // On the way back, a step may have continued that waited for the user.
    const [failed] = this.decisions;
    const isDone = async () => failed !== undefined && (await this.effects()).includes(failed.effect);
    if (await isDone()) return;
    if (!(await this.user.tries(() => this.reach()))) {
      await this.user.waitForLoading();
      // A code that was correct the first time isn't asked for again, so the way there has already done it.
      if (await isDone()) return;
      // Again, with the usual time limits.
      if (!(await succeeds(() => this.reach())))
        throw new Stuck(`tried again, the last press is out of reach: "${await this.user.summary()}"`);
    }
    await this.decide();
    await this.waitForOutcome();
  }

  /** Whether a line has a figure that only this decision has. */
  private names(line: string, decision: Decision): boolean {
    const others = this.decisions.filter((one) => one !== decision).flatMap(({ effect }) => figuresOf(effect));
    const own = figuresOf(decision.effect).filter((figure) => !others.includes(figure));
    return figuresOf(line).some((figure) => own.includes(figure));
  }

  /** Ignores the messages so far, except for those that name this decision. */
  forgetEarlierMessages(decision: Decision): void {
    const { lines } = this.user;
    const named = lines.findIndex(
      (line, at) => at >= decision.readFrom && this.outcomeIn(line, decision) && this.names(line, decision),
    );
    decision.readFrom = named < 0 ? lines.length : named;
  }

  private outcomeIn(line: string, { thing }: Decision): Outcome | undefined {
    const done = textOf(this.flow.done, thing);
    return (typeof done === 'string' ? line.includes(done) : done.test(line)) ? 'done' : outcomeOf(line);
  }

  /** The last message that the user has read about this decision. */
  lastMessage(decision: Decision): { outcome: Outcome; line: string } | undefined {
    const others = this.decisions.filter((one) => one !== decision);
    return this.user.lines
      .slice(decision.readFrom)
      .flatMap((line) => {
        const outcome = this.outcomeIn(line, decision);
        return outcome && !others.some((other) => this.names(line, other)) ? { outcome, line } : [];
      })
      .at(-1);
  }

  /** Lets time pass in short steps, so that requests can end in between. */
  async passTime(seconds: number): Promise<void> {
    for (let passed = 0; passed < seconds; passed += 5) {
      await this.user.advance(5);
      await this.user.waitForRequests();
    }
  }

  /** Moves time until the user knows the outcome, or for as long as anyone would wait. */
  async waitForOutcome(seconds = OUTCOME_SECONDS, decision = this.decisions.at(-1)): Promise<void> {
    for (let passed = 0; ; passed += 1) {
      await this.user.waitForRequests();
      // A step that waited for the user to return only continues now.
      const outcome = decision && passed > 0 && this.lastMessage(decision)?.outcome;
      if ((outcome && outcome !== 'unknown' && !(await this.user.isLoading())) || passed >= seconds) return;
      await this.user.advance(1);
    }
  }
}
