import { randomUUID } from 'node:crypto';
import { Clock } from './clock';
import { PEOPLE, type Person } from './people';

/** A message that the backend sent to a person outside the app. */
export interface SentMessage {
  at: string;
  by: 'mail' | 'sms' | 'whatsapp' | 'call';
  to: string;
  text: string;
  /** The one-time code or the link in the text, for tests. */
  code?: string;
  link?: string;
}

/** An event that the app sent to an outside service. */
export interface ReceivedEvent {
  at: string;
  service: string;
  sid: string | null;
  fields: Record<string, unknown>;
}

/**
 * All state of a sandbox: the time, the people, their sessions, and messages to and from outside services. The state of
 * a domain is kept with `perWorld` and `perPerson`.
 */
export class World {
  readonly clock = new Clock();
  /** When the sandbox started. Seeds count their dates back from here. */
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

  addPerson(person: Person): Person {
    this.people.push(person);
    return person;
  }

  openSession(person: Person): string {
    const sid = randomUUID();
    this.sessions.set(sid, person);
    return sid;
  }

  /** Ends all sessions of the person, except the `kept` one. */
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

/** State that all people share. `seed` makes it when it is first read. */
export function perWorld<T>(seed: (world: World) => T): (world: World) => T {
  const states = new WeakMap<World, { value: T }>();
  return (world) => {
    const known = states.get(world) ?? { value: seed(world) };
    states.set(world, known);
    return known.value;
  };
}

/** State of one person. `seed` makes it when it is first read. */
export function perPerson<T>(seed: (person: Person, world: World) => T): (person: Person, world: World) => T {
  const states = perWorld(() => new Map<Person, T>());
  return (person, world) => {
    const known = states(world);
    if (!known.has(person)) known.set(person, seed(person, world));
    return known.get(person) as T;
  };
}
