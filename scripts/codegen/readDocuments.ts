import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type DefinitionNode, type DocumentNode, parse } from 'graphql';

export interface DocumentFile {
  /** Path of the file, without its extension. */
  path: string;
  document: DocumentNode;
  /** Name of the constant that holds each operation or fragment. */
  constants: Map<DefinitionNode, string>;
}

/** Finds documents, and plain texts with fields that several documents share. */
const CONSTANT = /export const (\w+)(?:: \w+)? = (gql)?`([^`]*)`/g;

function readFile(path: string, source: string, shared: ReadonlyMap<string, string>): DocumentFile {
  const constants = new Map<DefinitionNode, string>();
  const insert = (constant: string) => {
    const text = shared.get(constant);
    if (text === undefined) throw new Error(`${constant} must be exported, and stand in a file of documents.`);
    return text;
  };
  for (const [, name = '', tag, text = ''] of source.matchAll(CONSTANT)) {
    if (!tag) continue;
    const parsed = parse(
      text.replace(/\$\{(\w+)\}/g, (_, constant) => insert(constant)),
      { noLocation: true },
    );
    for (const definition of parsed.definitions) constants.set(definition, name);
  }
  return {
    path: path.replace(/\.ts$/, ''),
    document: { kind: 'Document', definitions: [...constants.keys()] } as DocumentNode,
    constants,
  };
}

/** Reads every `documents.ts` below the folder, and every file in a folder named `documents`. */
export function readDocuments(folder: string): DocumentFile[] {
  const sources = readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => /(^|\/)documents(\.ts$|\/[^/]+\.ts$)/.test(path) && !/\.(generated|test)\.ts$/.test(path))
    .sort()
    .map((path) => [join(folder, path), readFileSync(join(folder, path), 'utf8')] as const);
  const shared = new Map(
    sources.flatMap(([, source]) =>
      // A fragment is inserted as nothing, since it is read where it is defined.
      [...source.matchAll(CONSTANT)].map(([, name = '', tag, text = '']) => [name, tag ? '' : text]),
    ),
  );
  const files = sources.map(([path, source]) => {
    try {
      return readFile(path, source, shared);
    } catch (error) {
      throw new Error(`${path}: ${(error as Error).message}`);
    }
  });
  return files.filter((file) => file.constants.size > 0);
}
