import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { isIP } from 'node:net';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';

/** Answers a request; null cuts the connection, as a lost network would. */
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
 * Cuts the connection in the middle of an answer. Before its first byte, a browser would quietly send the request
 * again, even one that moves money.
 */
function cut(outgoing: ServerResponse): void {
  outgoing.writeHead(200, { 'content-type': 'application/json' });
  outgoing.write('{', () => outgoing.destroy());
}

/**
 * Pages of other sites that a developer has open can reach this machine, too: by its address, or by a host name of their
 * own that leads to it. They may link to the sandbox, and no more.
 */
function isFromElsewhere({ method, headers }: IncomingMessage): boolean {
  const { hostname } = new URL(`http://${headers.host ?? 'localhost'}`);
  if (hostname !== 'localhost' && !isIP(hostname.replace(/^\[|\]$/g, ''))) return true;
  const isLink = method === 'GET' && headers['sec-fetch-mode'] === 'navigate';
  return headers['sec-fetch-site'] === 'cross-site' && !isLink;
}

/** Whoever asks closes an idle line: on a busy machine the next request could fall on the very moment in which we do. */
const LINES = { keepAliveTimeout: 0 };

export function serve(handle: Handler): Server {
  return createServer(LINES, async (incoming, outgoing) => {
    try {
      if (isFromElsewhere(incoming)) {
        outgoing.writeHead(403, { 'content-type': 'text/plain' }).end('The sandbox serves no pages of other sites.');
        return;
      }
      const response = await handle(await toRequest(incoming));
      if (response) await send(response, outgoing);
      else cut(outgoing);
    } catch (error) {
      // A caller that left early ends the pipeline; only a failure before the answer is worth telling.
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
