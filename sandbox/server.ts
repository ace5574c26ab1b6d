import { existsSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { resolve } from 'node:path';
import { bundlerReady, forwardSockets, fromBundler } from './bundler';
import { moveDate } from './clock';
import { appPage } from './developerPage';
import { listen, serve } from './http';
import { CONTROL, createSandbox } from './sandbox';
import { PORT_SETTING, readSettings } from './settings';
import { builtFile } from './site';

/** Days begin and banks close by Indian time, wherever this runs. */
process.env.TZ = 'Asia/Kolkata';

// Tests take place on a fixed day.
if (process.env.CLOCK_AHEAD) moveDate(Number(process.env.CLOCK_AHEAD));

async function main(): Promise<void> {
  const { port: wanted, host, bundlerPort } = readSettings(process.env);
  const built = resolve('dist');
  const handle = await createSandbox(async (request, url) => {
    const file = bundlerPort ? await fromBundler(request, url, bundlerPort) : builtFile(built, url.pathname);
    // Journeys and tools start the sandbox as a child process. Unless they open the page with the phone, they get the app
    // alone, and move its clock themselves.
    const isAlone = process.connected && !bundlerPort && request.headers.get('sec-fetch-dest') !== 'iframe';
    return file && url.pathname === '/' && !isAlone ? appPage(file, !bundlerPort) : file;
  });
  const server = serve(handle);
  if (bundlerPort) {
    forwardSockets(server, bundlerPort);
    await bundlerReady(bundlerPort);
  } else if (!existsSync(`${built}/index.html`)) console.warn('There is no browser build yet: "npm start" makes one.');
  await listen(server, wanted, host, PORT_SETTING);
  const { port } = server.address() as AddressInfo;
  console.log(`Vontra runs at http://localhost:${port} (codes, mails and people: http://localhost:${port}${CONTROL})`);
}

// The process that started this one has ended.
process.on('disconnect', () => process.exit());

main().catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
