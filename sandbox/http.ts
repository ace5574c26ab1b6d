import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { isIP } from 'node:net';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

/** Handles a request. With null, the connection is cut, as when the network fails. */
export type Handler = (request: Request) => Promise<Response | null>;

async function readBody(incoming: IncomingMessage): Promise<Buffer | undefined> {
  if (incoming.method === 'GET' || incoming.method === 'HEAD') return undefined;
  const parts: Buffer[] = [];
  for await (const part of incoming) parts.push(part);
  return Buffer.concat(parts);
}

async function toRequest(incoming: IncomingMessage): Promise<Request> {
  const headers = new Headers();
  for (const [name, value] of Object.entries(incoming.headers)) {
    if (value !== undefined) headers.set(name, Array.isArray(value) ? value.join(', ') : value);
  }
  const body = await readBody(incoming);
  return new Request(new URL(incoming.url ?? '/', `http://${incoming.headers.host ?? 'localhost'}`), {
    method: incoming.method,
    headers,
    body: body && new Uint8Array(body),
  });
}

async function send(response: Response, outgoing: ServerResponse): Promise<void> {
  outgoing.writeHead(response.status, Object.fromEntries(response.headers));
  if (!response.body) {
    outgoing.end();
    return;
  }
  outgoing.flushHeaders();
  await pipeline(Readable.fromWeb(response.body as Parameters<typeof Readable.fromWeb>[0]), outgoing);
}

/**
 * Cuts the connection in the middle of the response. If it were cut before the first byte, a browser would silently
 * send the request again, even one that moves money.
 */
function cut(outgoing: ServerResponse): void {
  outgoing.writeHead(200, { 'content-type': 'application/json' });
  outgoing.write('{', () => outgoing.destroy());
}

/**
 * Web pages of other sites in the developer's browser could send requests to this machine, by its address or through a
 * host name of their own that points to it. Only links from such pages are allowed.
 */
function isForbiddenSite({ method, headers }: IncomingMessage): boolean {
  const { hostname } = new URL(`http://${headers.host ?? 'localhost'}`);
  if (hostname !== 'localhost' && !isIP(hostname.replace(/^\[|\]$/g, ''))) return true;
  const isLink = method === 'GET' && headers['sec-fetch-mode'] === 'navigate';
  return headers['sec-fetch-site'] === 'cross-site' && !isLink;
}

/** The server never closes idle connections. On a busy machine, it could do so just as the next request is sent. */
const SERVER_OPTIONS = { keepAliveTimeout: 0 };

export function serve(handle: Handler): Server {
  return createServer(SERVER_OPTIONS, async (incoming, outgoing) => {
    try {
      if (isForbiddenSite(incoming)) {
        outgoing.writeHead(403, { 'content-type': 'text/plain' }).end('The sandbox serves no pages of other sites.');
        return;
      }
      const response = await handle(await toRequest(incoming));
      if (response) await send(response, outgoing);
      else cut(outgoing);
    } catch (error) {
      // If the response had begun, the client has closed the connection, which is no error.
      if (outgoing.headersSent) return;
      if (error instanceof URIError) {
        outgoing.writeHead(400, { 'content-type': 'text/plain' }).end('This address is malformed.');
        return;
      }
      console.error(`${incoming.method} ${incoming.url} failed:`, error);
      outgoing.writeHead(500, { 'content-type': 'text/plain' }).end(String(error));
    }
  });
}

export async function listen(server: Server, port: number, host: string, setting: string): Promise<void> {
  await new Promise<void>((resolve, reject) => {
    server.once('error', (error: NodeJS.ErrnoException) => {
      const inUse = error.code === 'EADDRINUSE';
      reject(inUse ? new Error(`Port ${port} is in use. Set ${setting} to a free one.`) : error);
    });
    server.listen(port, host, () => resolve());
  });
}
