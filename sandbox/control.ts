import { DAY_IN_SECONDS, type Duration, inSeconds } from './clock';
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

/** A browser that goes back would reuse an old response: a session that was handed over before, or an earlier day. */
const NOT_CACHED = { headers: { 'cache-control': 'no-store' } };

/**
 * The control API below `/__control/`: commands with which tests and developers change the sandbox and the running app.
 * A real backend has nothing like it.
 */
export class ControlApi {
  constructor(
    private readonly domains: Domain[],
    private readonly faults: Faults,
    private readonly operations: () => Set<string>,
    private readonly restart: () => void,
    private readonly answerAs: (person: Person, query: string) => Promise<unknown>,
  ) {}

  private generalCommands: Record<string, Command> = {
    /** Starts a new world: all people are back at their first state. */
    reset: () => {
      this.faults.clear();
      this.restart();
    },
    advance: async (world, input) => {
      onlyKnown(input, ['days', 'hours', 'minutes', 'seconds'], 'A step in time');
      let left = inSeconds(input as Duration);
      // At most a day at a time, since what happens on one day may depend on something that ends on the next.
      do {
        const seconds = Math.min(left, DAY_IN_SECONDS);
        left -= seconds;
        world.clock.advance({ seconds });
        await this.faults.carryOutOverdue(world.clock);
        for (const domain of this.domains) domain.clockMoved?.(world);
      } while (left > 0);
      return { now: world.clock.now() };
    },
    /** Ends the person's sessions on the server. The app learns of it with its next request. */
    dropSession: (world, input) => world.closeSessions(world.person(text(input, 'person'))),
    /** Stores what an outside service would have received. The browser build posts its analytics and errors here. */
    recorded: (world, { service, ...fields }) => world.receive(text({ service }, 'service'), null, fields),
    /** Sends a query to the backend as this person. Faults don't apply to it. */
    graphql: (world, input) => this.answerAs(world.person(text(input, 'person')), text(input, 'query')),
    /** Adds a fault for the next requests of an operation, of a path ("/…"), or of each query ("reads"). */
    fault: (_world, input) => {
      const operation = text(input, 'operation');
      if (!operation.startsWith('/') && operation !== READS && !this.operations().has(operation)) {
        throw new Error(`There is no operation "${operation}" in the app.`);
      }
      this.faults.add(operation, readFault(input), wholeNumber(input, 'times', 1));
    },
    /** Responds once the server has carried out a request and holds its response. */
    held: (_world, input) => this.faults.whenHeld(text(input, 'operation')),
    /** Sends the held responses, of one operation or of all. */
    release: (_world, input) => ({
      released: this.faults.release(input.operation === undefined ? undefined : text(input, 'operation')),
    }),
    /** Removes all faults that wait for a request. */
    mend: () => this.faults.mend(),
  };

  private readonly getHandlers: Record<string, (world: World) => Response> = {
    device: (world) => Response.json(deviceOf(world).handOver(), NOT_CACHED),
    events: (world) => deviceOf(world).listen(),
    sent: (world) => Response.json(world.sent),
    received: (world) => Response.json(world.received),
    people: (world) => Response.json(world.people),
    now: (world) => Response.json({ now: world.clock.now() }, NOT_CACHED),
  };

  private commands(): Record<string, Command> {
    return {
      ...Object.assign({}, ...this.domains.map((domain) => domain.controls)),
      ...DEVICE_COMMANDS,
      ...this.generalCommands,
    };
  }

  async ask(name: string, input: Input, world: World): Promise<unknown> {
    const commands = this.commands();
    const command = Object.hasOwn(commands, name) ? commands[name] : undefined;
    if (!command) {
      const readings = Object.keys(this.getHandlers).map((reading) => `GET ${reading}`);
      throw new Error(
        `There is no control command "${name}". Known: ${[...readings, ...Object.keys(commands)].join(', ')}.`,
      );
    }
    return command(world, input);
  }

  async answer(name: string, request: Request, world: World): Promise<Response> {
    const reading = request.method === 'GET' ? this.getHandlers[name] : undefined;
    if (reading) return reading(world);
    try {
      // Pages of other sites may link to this address, or show it in a frame.
      if (request.method === 'GET') throw new Error('Control commands are sent by POST.');
      const body = await request.text();
      return Response.json((await this.ask(name, (body && JSON.parse(body)) || {}, world)) ?? {});
    } catch (error) {
      return Response.json({ error: error instanceof Error ? error.message : String(error) }, { status: 400 });
    }
  }
}
