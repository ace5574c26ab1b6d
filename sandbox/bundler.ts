import type { IncomingMessage, Server } from 'node:http';
import { connect } from 'node:net';
import { extname } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';

/**
 * With `npm run dev`, the sandbox passes requests for the app's page and scripts on to the bundler, and so the messages
 * that reload changed code. Requests for pictures are not passed on, since the bundler answers every unknown path with
 * the app's page.
 */
export async function fromBundler(request: Request, { pathname, search }: URL, port: number): Promise<Response | null> {
  if (/^\.(svg|png|jpe?g|webp|gif|json)$/i.test(extname(pathname))) return null;
  const headers = new Headers(request.headers);
  headers.delete('accept-encoding');
  const body = request.method === 'GET' || request.method === 'HEAD' ? undefined : await request.arrayBuffer();
  const answer = await fetch(`http://localhost:${port}${pathname}${search}`, { method: request.method, headers, body });
  const forwarded = new Headers(answer.headers);
  for (const name of ['content-encoding', 'content-length', 'transfer-encoding', 'connection']) forwarded.delete(name);
  return new Response(answer.body, { status: answer.status, headers: forwarded });
}

/** Resolves when the bundler answers. It starts at the same time as the sandbox, and is often slower. */
export async function bundlerReady(port: number): Promise<void> {
  while (!(await fetch(`http://localhost:${port}/status`).catch(() => null))) await pause(200);
}

/** Passes the bundler's web sockets on. */
export function forwardSockets(server: Server, port: number): void {
  server.on('upgrade', (incoming: IncomingMessage, socket, head: Buffer) => {
    const behind = connect(port, 'localhost', () => {
      const lines = [`${incoming.method} ${incoming.url} HTTP/1.1`];
      for (let i = 0; i < incoming.rawHeaders.length; i += 2) {
        lines.push(`${incoming.rawHeaders[i]}: ${incoming.rawHeaders[i + 1]}`);
      }
      behind.write(`${lines.join('\r\n')}\r\n\r\n`);
      behind.write(head);
      socket.pipe(behind).pipe(socket);
    });
    behind.on('error', () => socket.destroy());
    socket.on('error', () => behind.destroy());
  });
}
