import type { AddressInfo } from 'node:net';
import { expect, it } from 'vitest';
import { listen, serve } from './http';
import { readSettings } from './settings';

/** Another address of this machine, as a neighbour in the network would use one. */
const OTHER = '127.0.0.2';

it.each([
  [{}, false],
  [{ SANDBOX_HOST: '0.0.0.0' }, true],
])('with the settings %o, it answers at another address: %s', async (environment, isOpen) => {
  const server = serve(async () => new Response('here'));
  await listen(server, 0, readSettings(environment as NodeJS.ProcessEnv).host, 'SANDBOX_PORT');
  const { port } = server.address() as AddressInfo;
  const ask = async (host: string) => (await fetch(`http://${host}:${port}/`)).text();
  const answers = await Promise.allSettled([ask('localhost'), ask(OTHER)]);
  server.close();
  server.closeAllConnections();
  expect(answers.map(({ status }) => status)).toEqual(['fulfilled', isOpen ? 'fulfilled' : 'rejected']);
});
