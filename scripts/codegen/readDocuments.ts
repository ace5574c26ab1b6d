import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { type DefinitionNode, type DocumentNode, parse } from 'graphql';

export interface DocumentFile {
  /** Path of the file with the `gql` texts, without its ending. */
  path: string;
  document: DocumentNode;
  /** Name of the constant that holds each operation or fragment. */
  constants: Map<DefinitionNode, string>;
}

const GQL_CONSTANT = /export const (\w+)(?:: \w+)? = gql`([^`]*)`/g;

function readFile(path: string): DocumentFile {
  const constants = new Map<DefinitionNode, string>();
  const source = readFileSync(path, 'utf8');
  for (const [, name = '', text = ''] of source.matchAll(GQL_CONSTANT)) {
    // Fragments of other constants are written in as ${…}; each is read where it is defined.
    const parsed = parse(text.replace(/\$\{\w+\}/g, ''), { noLocation: true });
    for (const definition of parsed.definitions) constants.set(definition, name);
  }
  return {
    path: path.replace(/\.ts$/, ''),
    document: { kind: 'Document', definitions: [...constants.keys()] } as DocumentNode,
    constants,
  };
}

/** Every file below the folder that is named `documents.ts` or stands in a folder `documents`. */
export function readDocuments(folder: string): DocumentFile[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => /(^|\/)documents(\.ts$|\/[^/]+\.ts$)/.test(path) && !/\.(generated|test)\.ts$/.test(path))
    .sort()
    .map((path) => readFile(join(folder, path)))
    .filter((file) => file.constants.size > 0);
}
