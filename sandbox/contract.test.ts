import { Kind, type OperationDefinitionNode, print, visit } from 'graphql';
import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { readDocuments } from '../scripts/codegen/readDocuments';
import { PEOPLE } from './people';
import { type SandboxProcess, startSandbox } from './process';

/** Reads that take no variables can be sent as they stand. */
const documents = readDocuments('src').flatMap(({ document }) => document.definitions);
const reads = documents.filter(
  (node): node is OperationDefinitionNode =>
    node.kind === Kind.OPERATION_DEFINITION && node.operation === 'query' && !node.variableDefinitions?.length,
);

/** The operation with the fragments that it uses, directly or through others, and without client-only fields. */
function textOf(operation: OperationDefinitionNode): string {
  const used = new Set<string>();
  const collect = (node: (typeof documents)[number]) =>
    visit(node, {
      FragmentSpread({ name }) {
        if (used.has(name.value)) return;
        used.add(name.value);
        const fragment = documents.find((d) => d.kind === Kind.FRAGMENT_DEFINITION && d.name.value === name.value);
        if (fragment) collect(fragment);
      },
    });
  collect(operation);
  const fragments = documents.filter((d) => d.kind === Kind.FRAGMENT_DEFINITION && used.has(d.name.value));
  return [operation, ...fragments].map(print).join('\n');
}

describe('the sandbox', () => {
  let sandbox: SandboxProcess;

  beforeAll(async () => {
    sandbox = await startSandbox();
  }, 30_000);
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
