import { randomUUID } from 'node:crypto';
import { Clock } from './clock';
import { PEOPLE, type Person } from './people';

/** Something the backend sent to a person outside the app. */
export interface SentMessage {
  at: string;
  by: 'mail' | 'sms' | 'whatsapp' | 'call';
  to: string;
  text: string;
  /** The one-time code or the link that the text carries, for tests. */
  code?: string;
  link?: string;
}

/** Something that an outside service received from the app. */
export interface ReceivedEvent {
  at: string;
  service: string;
  sid: string | null;
  fields: Record<string, unknown>;
}

/**
 * Everything that one sandbox process knows. It holds the time, the people, their sessions, and what went out and
 * came in beside the app's own requests; all other state belongs to the domains, which keep it with `perWorld` and
 * `perPerson`.
 */
export class World {
  readonly clock = new Clock();
  /** When this world began: seeds count their dates back from here. */
  readonly start = this.clock.now();
  readonly people: Person[] = [...PEOPLE];
  readonly sessions = new Map<string, Person>();
  readonly sent: SentMessage[] = [];
  readonly received: ReceivedEvent[] = [];

  person(key: string): Person {
    const found = this.people.find((person) => person.key === key);
    if (!found) {
      throw new Error(`There is no person "${key}". Known: ${this.people.map((person) => person.key).join(', ')}.`);
    }
    return found;
  }

  admit(person: Person): Person {
    this.people.push(person);
    return person;
  }

  openSession(person: Person): string {
    const sid = randomUUID();
    this.sessions.set(sid, person);
    return sid;
  }

  /** All of somebody's, or all but the `kept` one. */
  closeSessions(person: Person, kept?: string | null): void {
    for (const [sid, owner] of this.sessions) {
      if (owner === person && sid !== kept) this.sessions.delete(sid);
    }
  }

  send(message: Omit<SentMessage, 'at'>): void {
    this.sent.push({ at: this.clock.now().toISOString(), ...message });
  }

  receive(service: string, sid: string | null, fields: Record<string, unknown>): void {
    this.received.push({ at: this.clock.now().toISOString(), service, sid, fields });
  }
}

/** State of a domain that all people share, made by `seed` when it is first asked for. */
export function perWorld<T>(seed: (world: World) => T): (world: World) => T {
  const states = new WeakMap<World, { value: T }>();
  return (world) => {
    const known = states.get(world) ?? { value: seed(world) };
    states.set(world, known);
    return known.value;
  };
}

/** State of a domain that belongs to one person, made by `seed` when it is first asked for. */
export function perPerson<T>(seed: (person: Person, world: World) => T): (person: Person, world: World) => T {
  const states = perWorld(() => new Map<Person, T>());
  return (person, world) => {
    const known = states(world);
    if (!known.has(person)) known.set(person, seed(person, world));
    return known.get(person) as T;
  };
}
