/** What happens to the next answers of one operation. */
export type Fault =
  /** Not carried out; answered with this HTTP status, or with a cut connection when it is 0. */
  | { kind: 'fail'; status: number }
  /** Not carried out; answered with this GraphQL error. */
  | { kind: 'refuse'; message: string; code?: string }
  /** Carried out, answered late. */
  | { kind: 'delay'; milliseconds: number }
  /** Carried out, but the answer never arrives. */
  | { kind: 'lose' };

/** Faults wait here, by the operation's name or the path of a REST request, until an answer meets them. */
export class Faults {
  private waiting = new Map<string, Fault[]>();

  add(name: string, fault: Fault, times: number): void {
    const faults = this.waiting.get(name) ?? [];
    for (let i = 0; i < times; i++) faults.push(fault);
    this.waiting.set(name, faults);
  }

  take(name: string): Fault | undefined {
    return this.waiting.get(name)?.shift();
  }

  clear(): void {
    this.waiting.clear();
  }
}

export async function withFault(
  fault: Fault | undefined,
  carryOut: () => Promise<Response | null>,
): Promise<Response | null> {
  switch (fault?.kind) {
    case undefined:
      return carryOut();
    case 'fail':
      return fault.status === 0
        ? null
        : new Response('Failed by request of the control road.', { status: fault.status });
    case 'refuse':
      return Response.json({
        data: null,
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
  }
}
