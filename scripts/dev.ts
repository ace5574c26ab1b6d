import { spawn } from 'node:child_process';
import { readSettings } from '../sandbox/settings';

/** The sandbox on its address with the bundler behind it, so that changed code shows at once. */
function develop(): void {
  const { port, bundlerPort } = readSettings(process.env);
  const behind = String(bundlerPort ?? port + 1);
  const env = { ...process.env, SANDBOX_BUNDLER_PORT: behind, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

  // Started without a shell between, so that stopping them stops them. The bundler gives out all sources: to this machine.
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
