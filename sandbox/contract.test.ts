import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { operationsOfTheApp, textOf } from './appOperations';
import { PEOPLE } from './people';
import { type SandboxProcess, startSandbox } from './process';

/** Reads that take no variables can be sent as they stand. */
const reads = operationsOfTheApp().filter(
  ({ operation, variableDefinitions }) => operation === 'query' && !variableDefinitions?.length,
);

describe('the sandbox', () => {
  let sandbox: SandboxProcess;

  beforeAll(async () => {
    sandbox = await startSandbox();
  });
  afterAll(() => sandbox.stop());

  it.each(['a visitor', ...PEOPLE.map(({ key }) => key)])('answers every read of the app for %s', async (key) => {
    const { sid } = key === 'a visitor' ? { sid: '' } : await sandbox.ask<{ sid: string }>('be', { person: key });
    const failures: string[] = [];
    for (const read of reads) {
      const text = textOf(read);
      if (text.includes('@client')) continue;
      const { errors = [] } = await sandbox.graphql(text, {}, sid);
      for (const { message, extensions } of errors) {
        if (sid || extensions?.code !== 'UNAUTHENTICATED') failures.push(`${read.name?.value}: ${message}`);
      }
    }
    expect(failures).toEqual([]);
  });
});
