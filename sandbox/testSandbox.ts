import { afterAll, beforeAll, beforeEach } from 'vitest';
import { type SandboxProcess, startSandbox } from './process';

/** Starts one sandbox for the tests of a file, and resets it before each. Use it only inside tests. */
export function testSandbox(): SandboxProcess {
  const sandbox = {} as SandboxProcess;
  beforeAll(async () => {
    Object.assign(sandbox, await startSandbox());
  });
  afterAll(() => sandbox.stop());
  beforeEach(() => sandbox.ask('reset'));
  return sandbox;
}

/** Sends GraphQL requests as a ready-made person. Throws if the response has an error. */
export async function askAs(sandbox: SandboxProcess, person: string) {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person });
  return async (text: string, variables = {}) => {
    const { data, errors } = await sandbox.graphql(text, variables, sid);
    if (errors) throw new Error(errors[0]?.message);
    return data;
  };
}
