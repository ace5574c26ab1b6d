import { spawn } from 'node:child_process';
import { readSettings } from '../sandbox/settings';

/** `npm run dev`: the sandbox passes requests for the app on to the bundler, so that changed code shows at once. */
function develop(): void {
  const { port, bundlerPort } = readSettings(process.env);
  const behind = String(bundlerPort ?? port + 1);
  const env = { ...process.env, SANDBOX_BUNDLER_PORT: behind, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

  // Started without a shell, so that `kill` reaches them. The bundler serves all sources, so only to this machine.
  const running = [
    ['expo/bin/cli', 'start', '--localhost', '--port', behind],
    ['tsx/dist/cli.mjs', 'watch', '--clear-screen=false', 'sandbox/server.ts'],
  ].map(([program, ...options]) =>
    spawn(process.execPath, [`node_modules/${program}`, ...options], { stdio: ['ignore', 'inherit', 'inherit'], env }),
  );

  const stopAll = () => {
    for (const child of running) child.kill();
  };
  for (const child of running) child.on('exit', stopAll);
  process.on('SIGINT', stopAll);
  process.on('SIGTERM', stopAll);
}

try {
  develop();
} catch (error) {
  console.error((error as Error).message);
  process.exitCode = 1;
}
