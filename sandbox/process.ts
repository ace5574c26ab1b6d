import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';

/** A sandbox in a process of its own, and the control road to it. */
export interface SandboxProcess {
  origin: string;
  /** Asks for a step; what the sandbox refuses becomes an error with its text. */
  ask<T = unknown>(command: string, input?: object): Promise<T>;
  read<T = unknown>(name: string): Promise<T>;
  /** Asks the backend itself, as the holder of a session or as a visitor. */
  graphql(query: string, variables?: object, sid?: string): Promise<GraphqlAnswer>;
  stop(): Promise<void>;
}

export interface GraphqlAnswer {
  // biome-ignore lint/suspicious/noExplicitAny: the shape follows from the query, which only its caller knows.
  data?: any;
  errors?: { message: string; extensions?: { code?: string } }[];
}

/** Starts one on a free port, serving the browser build at hand. */
export async function startSandbox(): Promise<SandboxProcess> {
  const child = spawn(process.execPath, ['--import', 'tsx', 'sandbox/server.ts'], {
    env: { ...process.env, SANDBOX_PORT: '0', SANDBOX_BUNDLER_PORT: '' },
    // The last one is a line that breaks when this process ends, however it ends.
    stdio: ['ignore', 'pipe', 'inherit', 'ipc'],
  });
  const exited = once(child, 'exit');
  let origin = '';
  for await (const line of createInterface({ input: child.stdout! })) {
    origin = /http:\/\/localhost:\d+/.exec(line)?.[0] ?? '';
    if (origin) break;
  }
  if (!origin) throw new Error('The sandbox did not start.');
  child.stdout!.resume();

  async function call<T>(name: string, init?: RequestInit): Promise<T> {
    const response = await fetch(`${origin}/__control/${name}`, init);
    const answer = await response.json();
    if (!response.ok) throw new Error(answer.error);
    return answer;
  }

  return {
    origin,
    ask: (command, input = {}) => call(command, { method: 'POST', body: JSON.stringify(input) }),
    read: (name) => call(name),
    async graphql(query, variables = {}, sid = '') {
      const headers = { 'content-type': 'application/json', cookie: sid && `sid=${sid}` };
      const body = JSON.stringify({ query, variables });
      return (await fetch(`${origin}/graphql`, { method: 'POST', headers, body })).json();
    },
    async stop() {
      child.kill();
      await exited;
    },
  };
}
