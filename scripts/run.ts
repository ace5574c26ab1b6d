import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

interface Options {
  cwd?: string;
  env?: NodeJS.ProcessEnv;
  /** Called for each line of the output while the command is running. */
  onLine?: (line: string) => void;
}

/** Runs a shell command and resolves with its output. If it fails, the error contains the output. */
export function run(command: string, { onLine, ...options }: Options = {}): Promise<string> {
  return new Promise((done, fail) => {
    const child = spawn('sh', ['-c', command], { env: process.env, ...options, stdio: ['ignore', 'pipe', 'pipe'] });
    let output = '';
    const collect = (part: Buffer) => {
      output += part;
    };
    child.stdout.on('data', collect);
    child.stderr.on('data', collect);
    if (onLine) createInterface({ input: child.stdout }).on('line', onLine);
    child.on('close', (code) => (code === 0 ? done(output) : fail(new Error(`"${command}" failed.\n${output}`))));
  });
}
