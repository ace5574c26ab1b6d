import { afterAll, beforeAll, beforeEach } from 'vitest';
import { type SandboxProcess, startSandbox } from './process';

/** One sandbox for the tests of a file, back at its start before each. It is there once they run. */
export function testSandbox(): SandboxProcess {
  const sandbox = {} as SandboxProcess;
  beforeAll(async () => {
    Object.assign(sandbox, await startSandbox());
  });
  afterAll(() => sandbox.stop());
  beforeEach(() => sandbox.ask('reset'));
  return sandbox;
}

/** Asks the backend as a ready-made person; an error of the answer is thrown. */
export async function askAs(sandbox: SandboxProcess, person: string) {
  const { sid } = await sandbox.ask<{ sid: string }>('be', { person });
  return async (text: string, variables = {}) => {
    const { data, errors } = await sandbox.graphql(text, variables, sid);
    if (errors) throw new Error(errors[0]?.message);
    return data;
  };
}
