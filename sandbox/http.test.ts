import { request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { listen, serve } from './http';
import { readSettings } from './settings';

/** Another address of this machine. It stands in for a request from the network. */
const OTHER = '127.0.0.2';

it.each([
  [{}, false],
  [{ SANDBOX_HOST: '0.0.0.0' }, true],
])('with the settings %o, it can be reached from the network: %s', async (environment, isOpen) => {
  const server = serve(async () => new Response('here'));
  await listen(server, 0, readSettings(environment as NodeJS.ProcessEnv).host, 'SANDBOX_PORT');
  const { port } = server.address() as AddressInfo;
  const ask = async (host: string) => (await fetch(`http://${host}:${port}/`)).text();
  const answers = await Promise.allSettled([ask('localhost'), ask(OTHER)]);
  server.close();
  server.closeAllConnections();
  expect(answers.map(({ status }) => status)).toEqual(['fulfilled', isOpen ? 'fulfilled' : 'rejected']);
});

it('refuses requests from other sites, but accepts their links', async () => {
  const server = serve(async () => new Response('here'));
  await listen(server, 0, '127.0.0.1', 'SANDBOX_PORT');
  const { port } = server.address() as AddressInfo;
  const ask = (headers: Record<string, string>, method = 'GET') =>
    new Promise<number | undefined>((resolve) => {
      const options = { host: '127.0.0.1', port, method, headers: { host: `localhost:${port}`, ...headers } };
      request(options, (answer) => resolve(answer.resume().statusCode)).end();
    });
  const site = { 'sec-fetch-site': 'cross-site' };
  const answers = [
    ask({ host: '10.0.2.2:4000' }),
    ask({ host: `[::1]:${port}` }),
    ask({ 'sec-fetch-site': 'same-origin' }, 'POST'),
    ask({ ...site, 'sec-fetch-mode': 'navigate' }),
    ask({ host: `evil.example:${port}` }),
    ask({ ...site, 'sec-fetch-mode': 'no-cors' }),
    ask({ ...site, 'sec-fetch-mode': 'navigate' }, 'POST'),
  ];
  expect(await Promise.all(answers)).toEqual([200, 200, 200, 200, 403, 403, 403]);
  server.close();
  server.closeAllConnections();
});
