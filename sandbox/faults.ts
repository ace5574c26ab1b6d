import type { Clock } from './clock';

/** What goes wrong with a request. */
export type Fault =
  /** Not carried out. The response has this HTTP status; with 0, the connection is cut. */
  | { kind: 'fail'; status: number }
  /** Not carried out. The response is this GraphQL error. */
  | { kind: 'refuse'; message: string; code?: string }
  /** Carried out. The response comes late. */
  | { kind: 'delay'; milliseconds: number }
  /** Carried out. The response never arrives. */
  | { kind: 'lose' }
  /** Carried out. The response waits for the control command `release`. */
  | { kind: 'hold' }
  /** The gateway times out at once. The request is carried out when the sandbox's clock has moved by these seconds. */
  | { kind: 'late'; seconds: number };

type CarryOut = () => Promise<Response | null>;

interface Waiting {
  fault: Fault;
  times: number;
}

/** Name for a fault of all queries. Each query meets it as often as the fault says. */
export const READS = 'reads';

/** Faults wait here for the next requests, by the operation's name or by the path of other requests. */
export class Faults {
  private waiting = new Map<string, Waiting[]>();
  private readFaultsUsed = new Map<string, number>();
  private held: { name: string; send: () => void }[] = [];
  private watchers: { name: string; tell: (isHeld: boolean) => void }[] = [];
  private overdue: { at: number; carryOut: CarryOut }[] = [];

  add(name: string, fault: Fault, times: number): void {
    this.waiting.set(name, [...(this.waiting.get(name) ?? []), { fault, times }]);
    if (name === READS) this.readFaultsUsed.clear();
  }

  /** Removes the waiting faults. Responses that are held and late requests are not affected. */
  mend(): void {
    this.waiting.clear();
  }

  /** Removes everything, also late requests that are not carried out yet. */
  clear(): void {
    this.mend();
    this.release();
    this.overdue = [];
    for (const { tell } of this.watchers.splice(0)) tell(false);
  }

  /** Sends the held responses, of one operation or of all. */
  release(name?: string): number {
    const matches = (held: { name: string }) => !name || held.name === name;
    const released = this.held.filter(matches);
    this.held = this.held.filter((held) => !matches(held));
    for (const { send } of released) send();
    return released.length;
  }

  /** Resolves once a response of this operation is held, so the server has carried out the request. */
  async whenHeld(name: string): Promise<void> {
    if (this.held.some((held) => held.name === name)) return;
    const isHeld = await new Promise<boolean>((tell) => this.watchers.push({ name, tell }));
    if (!isHeld) throw new Error(`The sandbox was reset before a response of "${name}" was held.`);
  }

  /** Carries out the late requests that are due. */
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
    const met = this.readFaultsUsed.get(name) ?? 0;
    if (!first || met >= first.times) return undefined;
    this.readFaultsUsed.set(name, met + 1);
    return first.fault;
  }

  private async hold(name: string): Promise<void> {
    await new Promise<void>((send) => {
      this.held.push({ name, send });
      const matches = (watcher: { name: string }) => watcher.name === name;
      for (const { tell } of this.watchers.filter(matches)) tell(true);
      this.watchers = this.watchers.filter((watcher) => !matches(watcher));
    });
  }

  /** Responds to a request, or applies the fault that waits for one of its names. */
  async answer(request: { names: string[]; isRead?: boolean }, clock: Clock, carryOut: CarryOut) {
    const name = request.names.find((known) => this.waiting.get(known)?.length) ?? request.names[0] ?? '';
    const fault = this.take(name) ?? (request.isRead ? this.takeRead(name) : undefined);
    switch (fault?.kind) {
      case undefined:
        return carryOut();
      case 'fail':
        return fault.status === 0
          ? null
          : new Response('Failed by request of the control API.', { status: fault.status });
      case 'refuse':
        // Clients of the filing intermediary read `errorMessage`.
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
