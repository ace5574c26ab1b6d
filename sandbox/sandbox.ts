import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import type { GraphQLError } from 'graphql';
import { operationsOfTheApp } from './appOperations';
import { ControlApi } from './control';
import { developerPage } from './developerPage';
import { type Context, type Domain, refusal } from './domain';
import { Faults } from './faults';
import { FILING_SCHEMA } from './filing/merging';
import { filingResolvers } from './filing/resolvers';
import { type Endpoint, graphqlEndpoint, isMutation, loadSchema, mutationName, operationName } from './graphql';
import type { Handler } from './http';
import type { Person } from './people';
import { placeholderPicture } from './pictures';
import { fontFile, productLink, sitePage } from './site';
import { World } from './world';

const HERE = fileURLToPath(new URL('.', import.meta.url));
export const CONTROL = '/__control/';

async function loadDomains(): Promise<Domain[]> {
  const files = readdirSync(join(HERE, 'domains')).filter((file) => /^\w+\.ts$/.test(file));
  const modules = await Promise.all(
    files.map((file) => import(pathToFileURL(join(HERE, 'domains', file)).href) as Promise<{ domain?: Domain }>),
  );
  return modules.flatMap(({ domain }) => domain ?? []);
}

/** The session is sent as `cookie`, or as `x-cookie` where a browser forbids that. Filing forms send it as `sid`. */
function sessionId(request: Request): string | null {
  const fromHeader = request.headers.get('sid');
  if (fromHeader) return fromHeader;
  const cookie = request.headers.get('x-cookie') ?? request.headers.get('cookie') ?? '';
  return /(?:^|;\s*)sid=([^;]+)/.exec(cookie)?.[1] ?? null;
}

/**
 * The session is looked up when the request arrives, since it may end before a late request is carried out. A session
 * that had ended before is refused only then.
 */
function readContext(request: Request, world: World): () => Context {
  // The video service belongs to somebody else, and gets no session.
  const sid = new URL(request.url).pathname.startsWith('/video/') ? null : sessionId(request);
  const person = sid ? world.sessions.get(sid) : null;
  return () => {
    if (person === undefined) throw refusal('This session has ended. Please sign in again.', 'UNAUTHENTICATED');
    return { world, sid, person, origin: new URL(request.url).origin };
  };
}

interface Route {
  method: string;
  parts: string[];
  answer: NonNullable<Domain['routes']>[string];
}

function routesOf(domains: Domain[]): Route[] {
  return domains.flatMap(({ routes = {} }) =>
    Object.entries(routes).map(([key, answer]) => {
      const [method = '', path = ''] = key.split(' ');
      return { method, parts: path.split('/'), answer };
    }),
  );
}

/** The values of the `:names` in a route's path, or null if the path does not match. */
function match(parts: string[], pathname: string): Record<string, string> | null {
  const given = pathname.split('/').map(decodeURIComponent);
  if (given.length !== parts.length) return null;
  const params: Record<string, string> = {};
  for (const [index, part] of parts.entries()) {
    const value = given[index] ?? '';
    if (part.startsWith(':')) params[part.slice(1)] = value;
    else if (part !== value) return null;
  }
  return params;
}

/** Finds the app's own page and scripts. */
type AppFiles = (request: Request, url: URL) => Promise<Response | null> | Response | null;

/** A backend with its own world. */
export async function createSandbox(appFiles: AppFiles): Promise<Handler> {
  let world = new World();
  const domains = await loadDomains();
  const routes = routesOf(domains);
  const graphql = graphqlEndpoint('/graphql', loadSchema(join(HERE, 'schema'), domains));
  const filing = graphqlEndpoint(
    '/filing/graphql',
    loadSchema(FILING_SCHEMA, [{ name: 'filing', resolvers: filingResolvers }]),
  );
  const faults = new Faults();
  const operations = () =>
    new Set([
      ...operationsOfTheApp().map(({ name }) => name?.value ?? ''),
      ...Object.keys(filingResolvers.Mutation ?? {}),
    ]);
  async function answerAs(person: Person, query: string): Promise<unknown> {
    const origin = 'http://localhost';
    const body = JSON.stringify({ query });
    const headers = { 'content-type': 'application/json' };
    const request = new Request(`${origin}/graphql`, { method: 'POST', headers, body });
    return (await graphql(request, { world, sid: null, person, origin })).json();
  }
  const restart = () => {
    world = new World();
  };
  const control = new ControlApi(domains, faults, operations, restart, answerAs);

  /** Funnel events and CRM activities are only recorded. */
  async function recorded(request: Request, url: URL): Promise<Response | null> {
    if (request.method === 'GET' && url.pathname.endsWith('/funnelmetrics')) {
      world.receive('funnel', sessionId(request), Object.fromEntries(url.searchParams));
      return new Response(null, { status: 204 });
    }
    if (request.method === 'POST' && url.pathname.endsWith('/activity/V2')) {
      world.receive('crm', null, await request.json());
      return Response.json({ Status: 'Success' });
    }
    return null;
  }

  async function backend(request: Request, url: URL, context: () => Context): Promise<Response | null> {
    for (const { method, parts, answer } of routes) {
      const params = method === request.method ? match(parts, url.pathname) : null;
      if (!params) continue;
      try {
        const result = await answer(request, context(), params);
        return result instanceof Response ? result : Response.json(result);
      } catch (error) {
        const { message, extensions } = error as GraphQLError;
        return Response.json({ error: message }, { status: extensions?.code === 'UNAUTHENTICATED' ? 401 : 400 });
      }
    }
    return recorded(request, url);
  }

  async function answerGraphql(endpoint: Endpoint, request: Request, context: () => Context): Promise<Response> {
    try {
      return await endpoint(request, context());
    } catch (error) {
      return Response.json({ errors: [error] });
    }
  }

  return async (request) => {
    const url = new URL(request.url);
    if (url.pathname === CONTROL) return developerPage(world);
    if (url.pathname.startsWith(CONTROL)) return control.answer(url.pathname.slice(CONTROL.length), request, world);
    const context = readContext(request, world);
    if (url.pathname === '/graphql' || url.pathname === '/filing/graphql') {
      const body = await request.clone().text();
      const isFiling = url.pathname !== '/graphql';
      const name = isFiling ? mutationName(body) : operationName(body);
      const named = { names: [name ?? [], isFiling ? url.pathname : []].flat(), isRead: !isMutation(body) };
      return faults.answer(named, world.clock, () => answerGraphql(isFiling ? filing : graphql, request, context));
    }
    return faults.answer({ names: [url.pathname] }, world.clock, async () => {
      return (
        (await backend(request, url, context)) ??
        productLink(url.pathname) ??
        sitePage(url.pathname, world.sessions.get(sessionId(request) ?? '')) ??
        fontFile(url.pathname) ??
        (await appFiles(request, url)) ??
        placeholderPicture(url) ??
        new Response(`The sandbox has nothing at ${url.pathname}.`, { status: 404 })
      );
    });
  };
}
