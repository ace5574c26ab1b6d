import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createInterface } from 'node:readline';

/** A sandbox that runs in a separate process. */
export interface SandboxProcess {
  origin: string;
  /** Sends a control command. Throws an error with the sandbox's message if it is refused. */
  ask<T = unknown>(command: string, input?: object): Promise<T>;
  read<T = unknown>(name: string): Promise<T>;
  /** Sends a GraphQL request with a session, or as a visitor. */
  graphql(query: string, variables?: object, sid?: string): Promise<GraphqlAnswer>;
  stop(): Promise<void>;
}

export interface GraphqlAnswer {
  // biome-ignore lint/suspicious/noExplicitAny: the shape follows from the query, which only its caller knows.
  data?: any;
  errors?: { message: string; extensions?: { code?: string } }[];
}

/** Starts a sandbox on a free port. It serves the existing browser build. */
export async function startSandbox(): Promise<SandboxProcess> {
  const child = spawn(process.execPath, ['--import', 'tsx', 'sandbox/server.ts'], {
    env: { ...process.env, SANDBOX_PORT: '0', SANDBOX_BUNDLER_PORT: '' },
    // The `ipc` channel closes whenever this process ends, which ends the sandbox, too.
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
