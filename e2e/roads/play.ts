import type { Arranged } from '../../sandbox/domains/arranging';
import type { Fault } from '../../sandbox/faults';
import type { TaxOfficeRecord } from '../../sandbox/filing/taxOffice';
import type { GraphqlAnswer } from '../../sandbox/process';
import type { Journey } from '../journey';
import { type Word, wordOf } from './phrases';
import { type AnyRoad, type Server, textOf } from './road';
import { type PersonKey, Stuck, succeeds, type User } from './user';

/** Longer than the app looks for the outcome of a lost request, and than a late server works. */
const PATIENCE = 75;

export interface Decision {
  // biome-ignore lint/suspicious/noExplicitAny: what is decided is the road's own affair.
  thing: any;
  effect: string;
  takenBack: boolean;
  /** What the user has read by then says nothing of it. */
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

/** One road under one disturbance: what was decided, what the server made of it, and what the user was told. */
export class Play {
  readonly decisions: Decision[] = [];
  /** The screen that the user has gone to by their own step: it stays, whatever comes late. */
  standsOn: string | undefined;
  /** The screen on which the last decision was made. */
  decidedOn = '';
  /** Whoever closes the app or hands it on reads nothing more of it. */
  mayBeSilent = false;
  /** Somebody else is signed in by now: what they had at the server, and what had been read until then. */
  heir: { person: PersonKey; had: string[]; readFrom: number } | undefined;
  /** "We do not know yet" is right while nobody can ask the server. */
  canAsk: boolean;
  /** Whether a list can be read anew. */
  canRead = true;
  /** What was seen on the way that no later look would find. */
  readonly breaks: string[] = [];
  private before: string[] = [];
  private things: ReturnType<AnyRoad['things']> = [undefined];

  constructor(
    readonly road: AnyRoad,
    readonly user: User,
  ) {
    this.canAsk = !road.isUntold;
  }

  get journey() {
    return this.user.journey;
  }

  async begin(): Promise<void> {
    const { has = {}, person, isVisitor } = this.road;
    const arranged: Arranged = await (typeof has === 'function'
      ? has(this.journey)
      : this.journey.arrange(person, has));
    await this.takes(arranged);
    await this.user.start(isVisitor);
  }

  /** What the person has by now is what the road begins with. */
  async takes(arranged: Arranged): Promise<void> {
    this.things = this.road.things(arranged);
    this.before = await this.holds();
  }

  /** The thing that the road is about, or the other one of its kind. */
  thing(which: 'one' | 'other' = 'one') {
    return this.things[which === 'one' ? 0 : 1];
  }

  holds(person = this.road.person): Promise<string[]> {
    return this.road.holds(serverOf(this.journey, person));
  }

  /** What has come to be at the server since the play began. */
  async effects(): Promise<string[]> {
    const left = [...this.before];
    return (await this.holds()).filter((line) => {
      const known = left.indexOf(line);
      if (known >= 0) left.splice(known, 1);
      return known < 0;
    });
  }

  async reach(which: 'one' | 'other' = 'one'): Promise<void> {
    await this.road.way(this.user, this.thing(which));
    // What was typed may still be looked up, and nothing can be pressed until then.
    await this.user.quiet();
  }

  /** The last press. Pressed again while nobody knows what came of it, it is the same decision. */
  async decide(which: 'one' | 'other' = 'one', { twice = false } = {}): Promise<void> {
    const thing = this.thing(which);
    const effect = this.road.effect(thing);
    let decision = this.decisions.find((made) => made.effect === effect);
    if (!decision) {
      decision = { thing, effect, takenBack: false, readFrom: 0 };
      this.decisions.push(decision);
    }
    decision.readFrom = this.user.lines.length;
    this.standsOn = undefined;
    this.decidedOn = await this.user.screen();
    const { press } = this.road;
    if (typeof press === 'string') return twice ? this.user.pressTwice(press) : this.user.press(press);
    await press(this.user, thing);
    if (twice) await this.user.tries(() => press(this.user, thing));
  }

  /** What was typed last is meant, where the road says so. */
  corrects(): void {
    const { changed, effect } = this.road;
    if (changed) Object.assign(this.decisions.at(-1)!, { thing: changed, effect: effect(changed) });
  }

  /** The user closes, cancels or goes back: from then on it is done only if they are told. */
  async takesBack(step: () => Promise<void>): Promise<void> {
    // What says that it is on its way has come up by then.
    await this.user.passes(1);
    const hasMoved = await this.user.moves(step);
    // The screen that they leave stays until it has moved out.
    await this.user.passes(1);
    // A question that can't be taken back any more holds still: the user waits for what comes of it.
    if (!hasMoved) return;
    for (const decision of this.decisions) decision.takenBack = true;
    await this.staysHere();
  }

  async staysHere(): Promise<void> {
    this.standsOn = await this.user.screen();
  }

  next(operation: string, fault: Fault & { times?: number }): Promise<void> {
    return this.journey.next(operation, fault);
  }

  /** The server has done what it was asked, and its answer waits. */
  async isHeld(operation: string): Promise<void> {
    await this.journey.sandbox.ask('held', { operation });
    this.user.held = 1;
  }

  async release(): Promise<void> {
    this.user.held = 0;
    await this.journey.sandbox.ask('release');
  }

  /** Whoever reads that it failed may press again, and then it must happen. */
  async triesAgain(): Promise<void> {
    await this.user.leaves();
    await this.user.rests();
    // On the way back something may have gone on that waited for them.
    const [failed] = this.decisions;
    const isDone = async () => failed !== undefined && (await this.effects()).includes(failed.effect);
    if (await isDone()) return;
    if (!(await this.user.tries(() => this.reach()))) {
      await this.user.rests();
      // A code that was right the first time isn't asked for again: the way there has done it.
      if (await isDone()) return;
      // As patiently as the first time.
      if (!(await succeeds(() => this.reach())))
        throw new Stuck(`tried again, the last press is out of reach: "${await this.user.brief()}"`);
    }
    await this.decide();
    await this.settles();
  }

  /** Whether a line names a figure that only this decision has. */
  private names(line: string, decision: Decision): boolean {
    const others = this.decisions.filter((one) => one !== decision).flatMap(({ effect }) => figuresOf(effect));
    const own = figuresOf(decision.effect).filter((figure) => !others.includes(figure));
    return figuresOf(line).some((figure) => own.includes(figure));
  }

  /** From now on other words mean this decision, but for those that name it already. */
  listensFor(decision: Decision): void {
    const { lines } = this.user;
    const heard = lines.findIndex(
      (line, at) => at >= decision.readFrom && this.wordIn(line, decision) && this.names(line, decision),
    );
    decision.readFrom = heard < 0 ? lines.length : heard;
  }

  private wordIn(line: string, { thing }: Decision): Word | undefined {
    const done = textOf(this.road.done, thing);
    return (typeof done === 'string' ? line.includes(done) : done.test(line)) ? 'done' : wordOf(line);
  }

  /** The last thing that the user has read of this decision. */
  wordOn(decision: Decision): { word: Word; line: string } | undefined {
    const others = this.decisions.filter((one) => one !== decision);
    return this.user.lines
      .slice(decision.readFrom)
      .flatMap((line) => {
        const word = this.wordIn(line, decision);
        return word && !others.some((other) => this.names(line, other)) ? { word, line } : [];
      })
      .at(-1);
  }

  /** Patience: time passes until the user knows what came of it, or for as long as anybody would wait. */
  async settles(seconds = PATIENCE, decision = this.decisions.at(-1)): Promise<void> {
    for (let passed = 0; ; passed += 1) {
      await this.user.quiet();
      // What waited for the user to come back goes on only now.
      const word = decision && passed > 0 && this.wordOn(decision)?.word;
      if ((word && word !== 'unknown' && !(await this.user.isWaiting())) || passed >= seconds) return;
      await this.user.passes(1);
    }
  }
}
