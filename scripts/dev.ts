import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:http';
import { createInterface } from 'node:readline';
import { listen } from '../sandbox/http';
import { PORT_SETTING, readSettings } from '../sandbox/settings';

/** Throws if the port is taken. The watched sandbox would not end then, but wait for a change of its code. */
async function requireFree(port: number, host: string): Promise<void> {
  const probe = createServer();
  await listen(probe, port, host, PORT_SETTING);
  await once(probe.close(), 'close');
}

/** `npm run dev`: the sandbox passes requests for the app on to the bundler, so that changed code shows at once. */
async function develop(): Promise<void> {
  const { port, host, bundlerPort } = readSettings(process.env);
  const behind = String(bundlerPort ?? port + 1);
  await requireFree(port, host);
  await requireFree(Number(behind), '127.0.0.1');
  const env = { ...process.env, SANDBOX_BUNDLER_PORT: behind, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

  // Started without a shell, so that `kill` reaches them. The bundler serves all sources, so only to this machine.
  const running = [
    ['expo/bin/cli', 'start', '--localhost', '--port', behind],
    ['tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'sandbox/server.ts'],
  ].map(([program, ...options]) =>
    spawn(process.execPath, [`node_modules/${program}`, ...options], { stdio: ['ignore', 'pipe', 'inherit'], env }),
  );
  for (const { stdout } of running) {
    // The bundler's own address opens the app without a backend, and `src/app` holds no routes of Expo Router.
    const isMisleading = (line: string) => /^(Waiting on|Using src\/app) /.test(line);
    createInterface({ input: stdout }).on('line', (line) => isMisleading(line) || console.log(line));
  }

  const stopAll = () => {
    for (const child of running) child.kill();
  };
  for (const child of running) child.on('exit', stopAll);
  process.on('SIGINT', stopAll);
  process.on('SIGTERM', stopAll);
}

develop().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
