import { GraphQLError } from 'graphql';
import type { Person } from './people';
import type { World } from './world';

/** What every resolver and route gets to know about its request. */
export interface Context {
  world: World;
  /** The session id that came with the request. */
  sid: string | null;
  /** Whose session it is; null for a visitor. An unknown session never gets this far. */
  person: Person | null;
  /** Address under which the caller reached the sandbox, for links in answers. */
  origin: string;
}

/** `source` and `args` are typed by the resolver itself. */
export type Resolver = (source: never, args: never, context: Context) => unknown;

/**
 * One area of the backend. The file `domains/NAME.ts` exports it as `domain`, and that is all it takes to plug in;
 * its part of the contract stands in `schema/NAME.graphql`.
 */
export interface Domain {
  name: string;
  /**
   * By type and field. A field without a resolver reads the property of that name; a property that is missing
   * (rather than null) is reported as an error, so say null where you mean it.
   */
  resolvers?: Record<string, Record<string, Resolver>>;
  /** REST paths: "GET /rates/:year". */
  routes?: Record<string, (request: Request, context: Context, params: Record<string, string>) => Answer>;
  /** Steps that a test can ask for by name over the control road, such as "advanceOrder". They answer with JSON. */
  controls?: Record<string, (world: World, input: Record<string, unknown>) => unknown>;
  /** Called after the clock was moved, for what happens as time goes by. */
  clockMoved?: (world: World) => void;
}

/** A route answers with a response of its own, or with a value that is sent as JSON. */
export type Answer = Response | object | Promise<Response | object>;

/** The signed-in person; a visitor is refused. */
export function signedIn({ person }: Context): Person {
  if (!person) throw refusal('Please sign in first.', 'UNAUTHENTICATED');
  return person;
}

/** An error whose text the user may read. */
export function refusal(message: string, code = 'REFUSED'): GraphQLError {
  return new GraphQLError(message, { extensions: { code } });
}
