import { GraphQLError } from 'graphql';
import type { Person } from './people';
import type { World } from './world';

/** What resolvers and routes know about a request. */
export interface Context {
  world: World;
  /** The session id that came with the request. */
  sid: string | null;
  /** The person whose session it is; null for a visitor. Requests with an unknown session are refused earlier. */
  person: Person | null;
  /** Address under which the caller reached the sandbox, for links in answers. */
  origin: string;
}

/** `source` and `args` are typed by the resolver itself. */
export type Resolver = (source: never, args: never, context: Context) => unknown;

/**
 * One area of the backend. Every file `domains/NAME.ts` that exports a `domain` is loaded. Its types and operations are
 * in `schema/NAME.graphql`.
 */
export interface Domain {
  name: string;
  /**
   * Resolvers by type and field. A field without a resolver reads the property of the same name. A property that is
   * missing is an error, so return null where a field has no value.
   */
  resolvers?: Record<string, Record<string, Resolver>>;
  /** REST paths: "GET /rates/:year". */
  routes?: Record<string, (request: Request, context: Context, params: Record<string, string>) => Answer>;
  /** Commands for the control API, by name, such as "advanceOrder". Their result is sent as JSON. */
  controls?: Record<string, (world: World, input: Record<string, unknown>) => unknown>;
  /** Called after the clock was moved, to do what is due by then. */
  clockMoved?: (world: World) => void;
}

/** A route returns a response, or a value that is sent as JSON. */
export type Answer = Response | object | Promise<Response | object>;

/** The signed-in person; a visitor is refused. */
export function signedIn({ person }: Context): Person {
  if (!person) throw refusal('Please sign in first.', 'UNAUTHENTICATED');
  return person;
}

/** An error whose text the app shows to the user. */
export function refusal(message: string, code = 'REFUSED'): GraphQLError {
  return new GraphQLError(message, { extensions: { code } });
}
