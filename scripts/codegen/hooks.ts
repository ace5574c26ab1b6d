import { type DefinitionNode, Kind } from 'graphql';
import { pascalWords } from './pascalWords';
import type { DocumentFile } from './readDocuments';

const SUFFIX = { query: 'Query', mutation: 'Mutation', subscription: 'Subscription' } as const;

interface Exports {
  /** Name and type of the typed document. */
  document: string;
  type: string;
  /** Name of each hook, with the function of `src/api/hooks.ts` that makes it. */
  hooks: Record<string, string>;
}

function exportsOf(definition: DefinitionNode): Exports | undefined {
  if (definition.kind === Kind.FRAGMENT_DEFINITION) {
    const name = pascalWords(definition.name.value);
    return { document: `${name}FragmentDoc`, type: `${name}Fragment`, hooks: {} };
  }
  if (definition.kind !== Kind.OPERATION_DEFINITION || !definition.name) return undefined;
  const name = pascalWords(definition.name.value);
  const type = `${name}${SUFFIX[definition.operation]}`;
  const hooks: Exports['hooks'] =
    definition.operation === 'mutation'
      ? { [`use${name}Mutation`]: 'mutationHook' }
      : { [`use${name}Query`]: 'queryHook', [`use${name}LazyQuery`]: 'lazyQueryHook' };
  return { document: `${name}Document`, type: `${type}, ${type}Variables`, hooks };
}

/** The generated code for one file of documents: a typed document and its hooks for each operation and fragment. */
export function writeHooks({ path, constants }: DocumentFile): string {
  const makers = new Set<string>();
  const lines: string[] = [];
  for (const [definition, constant] of constants) {
    const exported = exportsOf(definition);
    if (!exported) continue;
    lines.push('', `export const ${exported.document} = documents.${constant} as TypedDocumentNode<${exported.type}>;`);
    for (const [hook, maker] of Object.entries(exported.hooks)) {
      makers.add(maker);
      lines.push(`export const ${hook} = ${maker}(${exported.document});`);
    }
  }
  return [
    "import type { TypedDocumentNode } from '@apollo/client';",
    ...(makers.size > 0 ? [`import { ${[...makers].sort().join(', ')} } from '@/api/hooks';`] : []),
    `import * as documents from './${path.split('/').pop()}';`,
    ...lines,
  ].join('\n');
}
