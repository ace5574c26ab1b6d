import { pascalCase } from 'change-case-all';
import { Kind } from 'graphql';
import type { DocumentFile } from './readDocuments';

const SUFFIX = { query: 'Query', mutation: 'Mutation', subscription: 'Subscription' } as const;

/** A typed document and its hooks for each operation of one file, over the constants that the file exports. */
export function writeHooks({ path, constants }: DocumentFile): string {
  const makers = new Set<string>();
  const lines: string[] = [];
  for (const [definition, constant] of constants) {
    if (definition.kind !== Kind.OPERATION_DEFINITION || !definition.name) continue;
    const name = pascalCase(definition.name.value);
    const types = `${name}${SUFFIX[definition.operation]}, ${name}${SUFFIX[definition.operation]}Variables`;
    lines.push('', `export const ${name}Document = documents.${constant} as TypedDocumentNode<${types}>;`);
    const hooks =
      definition.operation === 'mutation'
        ? { [`use${name}Mutation`]: 'mutationHook' }
        : { [`use${name}Query`]: 'queryHook', [`use${name}LazyQuery`]: 'lazyQueryHook' };
    for (const [hook, maker] of Object.entries(hooks)) {
      makers.add(maker);
      lines.push(`export const ${hook} = ${maker}(${name}Document);`);
    }
  }
  if (lines.length === 0) return '';
  return [
    "import type { TypedDocumentNode } from '@apollo/client';",
    `import { ${[...makers].sort().join(', ')} } from '@/api/hooks';`,
    `import * as documents from './${path.split('/').pop()}';`,
    ...lines,
  ].join('\n');
}
