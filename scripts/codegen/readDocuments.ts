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

const GQL_CONSTANT = /export const (\w+)(?:: \w+)? = gql`([^`]*)`/g;
/** Plain texts with fields that several documents share. */
const FIELDS_CONSTANT = /export const (\w+) = `([^`]*)`/g;

function readFile(path: string, source: string, fields: ReadonlyMap<string, string>): DocumentFile {
  const constants = new Map<DefinitionNode, string>();
  for (const [, name = '', text = ''] of source.matchAll(GQL_CONSTANT)) {
    // Fields in ${…} are inserted here. Fragments in ${…} are left out, since they are read where they are defined.
    const parsed = parse(
      text.replace(/\$\{(\w+)\}/g, (_, constant) => fields.get(constant) ?? ''),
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
  const fields = new Map(
    sources.flatMap(([, source]) =>
      [...source.matchAll(FIELDS_CONSTANT)].map(([, name = '', text = '']) => [name, text]),
    ),
  );
  return sources.map(([path, source]) => readFile(path, source, fields)).filter((file) => file.constants.size > 0);
}
