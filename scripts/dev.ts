import { spawn } from 'node:child_process';
import { readSettings } from '../sandbox/settings';

/** The sandbox on its address with the bundler behind it, so that changed code shows at once. */
const { port, bundlerPort } = readSettings(process.env);
const behind = String(bundlerPort ?? port + 1);
const environment = { ...process.env, SANDBOX_BUNDLER_PORT: behind, EXPO_NO_TELEMETRY: '1', EXPO_OFFLINE: '1' };

const running = [
  spawn('npx', ['expo', 'start', '--port', behind], { stdio: ['ignore', 'inherit', 'inherit'], env: environment }),
  spawn('npx', ['tsx', 'watch', '--clear-screen=false', 'sandbox/server.ts'], { stdio: 'inherit', env: environment }),
];

function stopAll(): void {
  for (const child of running) child.kill();
}

for (const child of running) child.on('exit', stopAll);
process.on('SIGINT', stopAll);
process.on('SIGTERM', stopAll);
