import { spawn } from 'node:child_process';

/** `npm run roads -- sale lost`: all pairs of roads and disturbances whose names contain these words. */
const child = spawn('npx', ['playwright', 'test', 'e2e/roads', '--reporter=./e2e/roads/table.ts', '--retries=0'], {
  env: { ...process.env, ROADS: JSON.stringify(process.argv.slice(2)) },
  stdio: 'inherit',
});
child.on('exit', (code) => {
  process.exitCode = code ?? 1;
});
