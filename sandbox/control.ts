import { RouteNames } from '@/names/routes';
import type { Duration } from './clock';
import { deviceOf, NEW_DEVICE } from './device';
import type { Domain } from './domain';
import { storedValues } from './domains/account';
import type { Fault, Faults } from './faults';
import type { World } from './world';

type Input = Record<string, unknown>;
type Command = (world: World, input: Input) => unknown;

function text(input: Input, name: string): string {
  const value = input[name];
  if (typeof value !== 'string' || value === '') throw new Error(`"${name}" is missing: give a text.`);
  return value;
}

function oneOf<const T extends string>(input: Input, name: string, allowed: readonly T[]): T {
  const value = text(input, name);
  if (!allowed.includes(value as T)) throw new Error(`"${name}" can't be "${value}". Known: ${allowed.join(', ')}.`);
  return value as T;
}

function record(input: Input, name: string): Input {
  const value = input[name] ?? {};
  if (typeof value !== 'object' || Array.isArray(value)) throw new Error(`"${name}" must be a record.`);
  return value as Input;
}

function readFault(input: Input): Fault {
  const kind = oneOf(input, 'kind', ['fail', 'refuse', 'delay', 'lose']);
  if (kind === 'fail') return { kind, status: Number(input.status ?? 503) };
  if (kind === 'refuse') return { kind, message: text(input, 'message'), code: input.code as string | undefined };
  if (kind === 'delay') return { kind, milliseconds: Number(input.milliseconds ?? 1000) };
  return { kind };
}

const COMMANDS: Record<string, Command> = {
  /** Starts the app as this person: the device receives a session, as if it had signed in before. */
  be(world, input) {
    const person = world.person(text(input, 'person'));
    const sid = world.openSession(person);
    const device = deviceOf(world);
    device.record = { ...device.record, stored: { ...device.record.stored, ...storedValues(person, sid, world) } };
    return { sid, person };
  },
  /** Further values for the device's encrypted store, written before its first read. */
  store(world, input) {
    const device = deviceOf(world);
    const values = record(input, 'values') as Record<string, string>;
    device.record = { ...device.record, stored: { ...device.record.stored, ...values } };
  },
  device(world, input) {
    const unknown = Object.keys(input).find((name) => !(name in NEW_DEVICE));
    if (unknown) throw new Error(`The device has no "${unknown}". Known: ${Object.keys(NEW_DEVICE).join(', ')}.`);
    const device = deviceOf(world);
    device.record = { ...device.record, ...input };
    device.command({ type: 'device', device: { ...device.record, stored: null } });
  },
  open(world, input) {
    const route = text(input, 'route');
    const known = Object.values(RouteNames).find((name) => name === route);
    if (!known) throw new Error(`There is no route "${route}".`);
    deviceOf(world).command({ type: 'open', route: known, params: record(input, 'params') });
  },
  theme(world, input) {
    deviceOf(world).command({ type: 'theme', theme: oneOf(input, 'theme', ['light', 'dark']) });
  },
  link(world, input) {
    deviceOf(world).command({ type: 'link', url: text(input, 'url') });
  },
  push(world, input) {
    const { title, body, data = {} } = record(input, 'message') as { title?: string; body?: string; data?: object };
    const message = { title, body, data: data as Record<string, string> };
    deviceOf(world).command({ type: 'push', message, tapped: input.tapped === true });
  },
  sms(world, input) {
    deviceOf(world).command({ type: 'sms', text: text(input, 'text') });
  },
  /** The server forgets this person's sessions; the app learns it from the next answer. */
  dropSession(world, input) {
    world.closeSessions(world.person(text(input, 'person')));
  },
  /** What an outside service would have received; the browser build's recorders post it here. */
  recorded(world, input) {
    const { service, ...fields } = input;
    world.receive(text({ service }, 'service'), null, fields);
  },
};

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
  ) {}

  private own: Record<string, Command> = {
    /** A new world: everybody is back at their stage. */
    reset: () => {
      this.faults.clear();
      this.restart();
    },
    advance: (world, input) => {
      world.clock.advance(input as Duration);
      for (const domain of this.domains) domain.clockMoved?.(world);
      return { now: world.clock.now() };
    },
    /** The next answers of an operation, or of a REST path that begins with "/", go wrong. */
    fault: (_world, input) => {
      const operation = text(input, 'operation');
      if (!operation.startsWith('/') && !this.operations().has(operation)) {
        throw new Error(`There is no operation "${operation}" in the app.`);
      }
      const times = Number(input.times ?? 1);
      if (!Number.isInteger(times) || times < 1) throw new Error('"times" must be a whole number from 1 on.');
      this.faults.add(operation, readFault(input), times);
    },
  };

  private readonly readings: Record<string, (world: World) => Response> = {
    device: (world) => Response.json(deviceOf(world).handOver()),
    events: (world) => deviceOf(world).listen(),
    sent: (world) => Response.json(world.sent),
    received: (world) => Response.json(world.received),
    people: (world) => Response.json(world.people),
    now: (world) => Response.json({ now: world.clock.now() }),
  };

  private commands(): Record<string, Command> {
    return { ...Object.assign({}, ...this.domains.map((domain) => domain.controls)), ...COMMANDS, ...this.own };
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
      return Response.json((await this.ask(name, body ? JSON.parse(body) : {}, world)) ?? {});
    } catch (error) {
      return Response.json({ error: error instanceof Error ? error.message : String(error) }, { status: 400 });
    }
  }
}
