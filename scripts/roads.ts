import { spawn } from 'node:child_process';

/**
 * `npm run roads -- sale lost`: all pairs of roads and disturbances whose names contain these words.
 * `npm run errands -- sale SIP`: all pairs of roads that one person can be on at once.
 */
const [first, ...others] = process.argv.slice(2);
const isErrands = first === 'errands';
const words = isErrands ? others : process.argv.slice(2);
const spec = isErrands ? 'e2e/roads/errands.spec.ts' : 'e2e/roads/roads.spec.ts';
const child = spawn('npx', ['playwright', 'test', spec, '--reporter=./e2e/roads/table.ts', '--retries=0'], {
  env: { ...process.env, [isErrands ? 'ERRANDS' : 'ROADS']: JSON.stringify(words) },
  stdio: 'inherit',
});
child.on('exit', (code) => {
  process.exitCode = code ?? 1;
});
