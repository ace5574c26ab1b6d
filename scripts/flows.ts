import { spawn } from 'node:child_process';

/**
 * `npm run flows -- sale lost` plays the flows with "sale" in their name under the disturbances with "lost" in theirs.
 * `npm run pairs -- sale SIP` plays a flow with "sale" in its name and one with "SIP" at the same time.
 */
const [mode, ...words] = process.argv.slice(2);
const isPairs = mode === 'pairs';
const spec = `e2e/flows/${isPairs ? 'pairs' : 'flows'}.spec.ts`;
const child = spawn('npx', ['playwright', 'test', spec, '--reporter=./e2e/flows/table.ts', '--retries=0'], {
  env: { ...process.env, [isPairs ? 'PAIR_WORDS' : 'FLOW_WORDS']: JSON.stringify(words) },
  stdio: 'inherit',
});
child.on('exit', (code) => {
  process.exitCode = code ?? 1;
});
