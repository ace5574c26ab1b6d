import type { Duration } from './clock';
import { type Command, type Input, oneOf, onlyKnown, text, wholeNumber } from './controlInput';
import { deviceOf } from './device';
import { DEVICE_COMMANDS } from './deviceCommands';
import type { Domain } from './domain';
import { type Fault, type Faults, READS } from './faults';
import type { Person } from './people';
import type { World } from './world';

function readFault(input: Input): Fault {
  const kind = oneOf(input, 'kind', ['fail', 'refuse', 'delay', 'lose', 'hold', 'late']);
  if (kind === 'fail') return { kind, status: wholeNumber(input, 'status', 503) };
  if (kind === 'refuse') return { kind, message: text(input, 'message'), code: input.code as string | undefined };
  if (kind === 'delay') return { kind, milliseconds: wholeNumber(input, 'milliseconds', 1000) };
  if (kind === 'late') return { kind, seconds: wholeNumber(input, 'seconds', 30) };
  return { kind };
}

/**
 * The control road: what tests and developers may ask of the sandbox and of the running app. It stands under a path
 * of its own, and no real backend has it.
 */
export class ControlRoad {
  constructor(
    private readonly domains: Domain[],
    private readonly faults: Faults,
    private readonly operations: () => Set<string>,
    private readonly restart: () => void,
    private readonly answerAs: (person: Person, query: string) => Promise<unknown>,
  ) {}

  private own: Record<string, Command> = {
    /** A new world: everybody is back at their stage. */
    reset: () => {
      this.faults.clear();
      this.restart();
    },
    advance: async (world, input) => {
      onlyKnown(input, ['days', 'hours', 'minutes', 'seconds'], 'A step in time');
      world.clock.advance(input as Duration);
      await this.faults.carryOutOverdue(world.clock);
      for (const domain of this.domains) domain.clockMoved?.(world);
      return { now: world.clock.now() };
    },
    /** The server forgets this person's sessions; the app learns it from the next answer. */
    dropSession: (world, input) => world.closeSessions(world.person(text(input, 'person'))),
    /** What an outside service would have received; the browser build's recorders post it here. */
    recorded: (world, { service, ...fields }) => world.receive(text({ service }, 'service'), null, fields),
    /** What the backend answers to this person's `query`, whatever goes wrong for the app. */
    graphql: (world, input) => this.answerAs(world.person(text(input, 'person')), text(input, 'query')),
    /** The next answers of an operation, of a REST path that begins with "/", or of all "reads" go wrong. */
    fault: (_world, input) => {
      const operation = text(input, 'operation');
      if (!operation.startsWith('/') && operation !== READS && !this.operations().has(operation)) {
        throw new Error(`There is no operation "${operation}" in the app.`);
      }
      this.faults.add(operation, readFault(input), wholeNumber(input, 'times', 1));
    },
    /** Answers once the server has carried out a request whose answer is to be held. */
    held: (_world, input) => this.faults.whenHeld(text(input, 'operation')),
    /** Lets the held answers go, of one operation or all. */
    release: (_world, input) => ({
      released: this.faults.release(input.operation === undefined ? undefined : text(input, 'operation')),
    }),
    /** From now on nothing goes wrong any more. */
    mend: () => this.faults.mend(),
  };

  private readonly readings: Record<string, (world: World) => Response> = {
    // A browser that goes back in its history takes what it may from its cache, and a session is handed over once.
    device: (world) => Response.json(deviceOf(world).handOver(), { headers: { 'cache-control': 'no-store' } }),
    events: (world) => deviceOf(world).listen(),
    sent: (world) => Response.json(world.sent),
    received: (world) => Response.json(world.received),
    people: (world) => Response.json(world.people),
    now: (world) => Response.json({ now: world.clock.now() }),
  };

  private commands(): Record<string, Command> {
    return { ...Object.assign({}, ...this.domains.map((domain) => domain.controls)), ...DEVICE_COMMANDS, ...this.own };
  }

  async ask(name: string, input: Input, world: World): Promise<unknown> {
    const commands = this.commands();
    const command = Object.hasOwn(commands, name) ? commands[name] : undefined;
    if (!command) {
      const readings = Object.keys(this.readings).map((reading) => `GET ${reading}`);
      throw new Error(
        `There is no control command "${name}". Known: ${[...readings, ...Object.keys(commands)].join(', ')}.`,
      );
    }
    return command(world, input);
  }

  async answer(name: string, request: Request, world: World): Promise<Response> {
    const reading = request.method === 'GET' ? this.readings[name] : undefined;
    if (reading) return reading(world);
    try {
      const body = await request.text();
      return Response.json((await this.ask(name, (body && JSON.parse(body)) || {}, world)) ?? {});
    } catch (error) {
      return Response.json({ error: error instanceof Error ? error.message : String(error) }, { status: 400 });
    }
  }
}
