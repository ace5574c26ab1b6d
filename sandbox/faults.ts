import type { Clock } from './clock';

/** What happens to the next answers of one operation. */
export type Fault =
  /** Not carried out; answered with this HTTP status, or with a cut connection when it is 0. */
  | { kind: 'fail'; status: number }
  /** Not carried out; answered with this GraphQL error. */
  | { kind: 'refuse'; message: string; code?: string }
  /** Carried out, answered late. */
  | { kind: 'delay'; milliseconds: number }
  /** Carried out, but the answer never arrives. */
  | { kind: 'lose' }
  /** Carried out, answered when the control road says `release`. */
  | { kind: 'hold' }
  /** The gateway gives up at once; carried out after so many seconds of the world's clock, when that is moved. */
  | { kind: 'late'; seconds: number };

type CarryOut = () => Promise<Response | null>;

interface Waiting {
  fault: Fault;
  times: number;
}

/** Stands for every operation that only reads; each of them goes wrong as often as was asked for. */
export const READS = 'reads';

/** Faults wait here, by the operation's name or the path of a REST request, until an answer meets them. */
export class Faults {
  private waiting = new Map<string, Waiting[]>();
  private readsMet = new Map<string, number>();
  private held: { name: string; letGo: () => void }[] = [];
  private watchers: { name: string; tell: (isHeld: boolean) => void }[] = [];
  private overdue: { at: number; carryOut: CarryOut }[] = [];

  add(name: string, fault: Fault, times: number): void {
    this.waiting.set(name, [...(this.waiting.get(name) ?? []), { fault, times }]);
    if (name === READS) this.readsMet.clear();
  }

  /** From now on everything is answered as it should be. What is held or overdue stays so. */
  mend(): void {
    this.waiting.clear();
  }

  /** Forgets all, also what was to be carried out later. */
  clear(): void {
    this.mend();
    this.release();
    this.overdue = [];
    for (const { tell } of this.watchers.splice(0)) tell(false);
  }

  /** Lets the held answers go, all or those of one operation. */
  release(name?: string): number {
    const isMeant = (held: { name: string }) => !name || held.name === name;
    const released = this.held.filter(isMeant);
    this.held = this.held.filter((held) => !isMeant(held));
    for (const { letGo } of released) letGo();
    return released.length;
  }

  /** Once an answer of this operation is being held: the server has done what it was asked. */
  async whenHeld(name: string): Promise<void> {
    if (this.held.some((held) => held.name === name)) return;
    const isHeld = await new Promise<boolean>((tell) => this.watchers.push({ name, tell }));
    if (!isHeld) throw new Error(`The world began anew before an answer of "${name}" was held.`);
  }

  /** Carries out what the gateway had given up on and is due by now. */
  async carryOutOverdue(clock: Clock): Promise<void> {
    const now = clock.now().getTime();
    const due = this.overdue.filter(({ at }) => at <= now);
    this.overdue = this.overdue.filter(({ at }) => at > now);
    for (const { carryOut } of due) await carryOut();
  }

  private take(name: string): Fault | undefined {
    const [first, ...others] = this.waiting.get(name) ?? [];
    if (!first) return undefined;
    first.times -= 1;
    if (first.times <= 0) this.waiting.set(name, others);
    return first.fault;
  }

  private takeRead(name: string): Fault | undefined {
    const [first] = this.waiting.get(READS) ?? [];
    const met = this.readsMet.get(name) ?? 0;
    if (!first || met >= first.times) return undefined;
    this.readsMet.set(name, met + 1);
    return first.fault;
  }

  private async hold(name: string): Promise<void> {
    await new Promise<void>((letGo) => {
      this.held.push({ name, letGo });
      const isMeant = (watcher: { name: string }) => watcher.name === name;
      for (const { tell } of this.watchers.filter(isMeant)) tell(true);
      this.watchers = this.watchers.filter((watcher) => !isMeant(watcher));
    });
  }

  /** Answers a request, unless a fault waits for one of its names: then as that says. */
  async meet(request: { names: string[]; isRead?: boolean }, clock: Clock, carryOut: CarryOut) {
    const name = request.names.find((known) => this.waiting.get(known)?.length) ?? request.names[0] ?? '';
    const fault = this.take(name) ?? (request.isRead ? this.takeRead(name) : undefined);
    switch (fault?.kind) {
      case undefined:
        return carryOut();
      case 'fail':
        return fault.status === 0
          ? null
          : new Response('Failed by request of the control road.', { status: fault.status });
      case 'refuse':
        // The intermediary says it in a field of its own.
        return Response.json({
          data: null,
          errorMessage: fault.message,
          errors: [{ message: fault.message, extensions: { code: fault.code ?? 'REFUSED' } }],
        });
      case 'delay': {
        const answer = await carryOut();
        await new Promise((resolve) => setTimeout(resolve, fault.milliseconds));
        return answer;
      }
      case 'lose':
        await carryOut();
        return null;
      case 'hold': {
        const answer = await carryOut();
        await this.hold(name);
        return answer;
      }
      case 'late':
        this.overdue.push({ at: clock.now().getTime() + fault.seconds * 1000, carryOut });
        return new Response('The gateway has given up.', { status: 504 });
    }
  }
}
