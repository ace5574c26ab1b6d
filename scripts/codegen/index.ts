/**
 * `npm run codegen`: checks every `gql` document in `src/` against the sandbox's schema, and writes its types and hooks
 * into a file beside it. Also writes the types of the filing endpoint, which has a schema of its own. With `--check`,
 * it writes nothing and fails if a generated file is out of date.
 */
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { codegen } from '@graphql-codegen/core';
import * as typesPlugin from '@graphql-codegen/typescript';
import * as operationsPlugin from '@graphql-codegen/typescript-operations';
import { buildASTSchema, concatAST, type DocumentNode, Kind, parse, validate } from 'graphql';
import { writeHooks } from './hooks';
import { listNames } from './listNames';
import { pascalWords } from './pascalWords';
import { type DocumentFile, readDocuments } from './readDocuments';

const SCHEMA_FOLDER = 'sandbox/schema';
const CLIENT_ONLY_SCHEMA = 'src/api/localState.graphql';
const CLIENT_ONLY_DOCUMENTS = 'src/api/documents/localState';
const SCHEMA_TYPES = 'src/api/schema.generated.ts';
const LIST_NAMES = 'src/api/listNames.generated.ts';
const INDEX = 'src/api/operations.generated.ts';
const FILING_SCHEMA_FOLDER = 'sandbox/schema/filing';
const FILING_TYPES = 'sandbox/filing/schema.generated.ts';
const HEADER = '// Written by `npm run codegen`.\n';

const schemaFilesOf = (folder: string): string[] =>
  readdirSync(folder)
    .filter((file) => file.endsWith('.graphql'))
    .sort()
    .map((file) => join(folder, file));

const schemaFiles = [...schemaFilesOf(SCHEMA_FOLDER), ...(existsSync(CLIENT_ONLY_SCHEMA) ? [CLIENT_ONLY_SCHEMA] : [])];
// `@client` marks fields that exist only in the cache.
const schemaText = [
  'directive @client(always: Boolean) on FIELD',
  ...schemaFiles.map((file) => readFileSync(file, 'utf8')),
];
const schemaDocument = parse(schemaText.join('\n'), { noLocation: true });
const schema = buildASTSchema(schemaDocument);

const files = readDocuments('src');
const everything = concatAST(files.map((file) => file.document));

function reportErrors(): boolean {
  const errors = files.flatMap((file) => {
    const inFile = new Set<unknown>(file.document.definitions);
    const fragments = everything.definitions.filter(
      (node) => node.kind === Kind.FRAGMENT_DEFINITION && !inFile.has(node),
    );
    const document = concatAST([file.document, { kind: Kind.DOCUMENT, definitions: fragments }]);
    return validate(schema, document)
      .filter((error) => !/is never used/.test(error.message))
      .map((error) => `${file.path}.ts: ${error.message}`);
  });
  for (const error of new Set(errors)) console.error(error);
  return errors.length > 0;
}

const config = {
  scalars: { JSON: 'unknown', Upload: 'unknown', DateValue: 'number | string' },
  namingConvention: pascalWords,
  enumsAsTypes: true,
  useTypeImports: true,
};

/** Scalars, enumerations and inputs that the operations refer to. */
const schemaTypes = (): Promise<string> =>
  codegen({
    filename: SCHEMA_TYPES,
    schema: schemaDocument as never,
    schemaAst: schema,
    documents: [],
    config: { ...config, onlyOperationTypes: true },
    plugins: [{ types: {} }],
    pluginMap: { types: typesPlugin },
  });

function filingTypes(): Promise<string> {
  const texts = schemaFilesOf(FILING_SCHEMA_FOLDER).map((file) => readFileSync(file, 'utf8'));
  const document = parse(texts.join('\n'), { noLocation: true });
  const scalars = { ...config.scalars, Date: 'string' };
  return codegen({
    filename: FILING_TYPES,
    schema: document as never,
    schemaAst: buildASTSchema(document),
    documents: [],
    config: { ...config, scalars, skipTypename: true },
    plugins: [{ types: {} }],
    pluginMap: { types: typesPlugin },
  });
}

async function typesOf(file: DocumentFile): Promise<string> {
  const inFile = new Set<unknown>(file.document.definitions);
  const externalFragments = everything.definitions.flatMap((node) =>
    node.kind === Kind.FRAGMENT_DEFINITION && !inFile.has(node)
      ? [{ isExternal: true, importFrom: null, name: node.name.value, onType: node.typeCondition.name.value, node }]
      : [],
  );
  return codegen({
    filename: `${file.path}.generated.ts`,
    schema: schemaDocument as never,
    schemaAst: schema,
    documents: [{ location: `${file.path}.ts`, document: file.document as DocumentNode }],
    config: { ...config, externalFragments, namespacedImportName: 'Types' },
    plugins: [{ operations: {} }],
    pluginMap: { operations: operationsPlugin },
    skipDocumentsValidation: true,
  });
}

const INDEX_NOTE =
  '// All that the app asks of the server, for tools and tests. The app itself imports the file of each feature.';

const reExport = (module: string): string => `export * from '@/${module}';`;

async function writeAll(check: boolean): Promise<void> {
  const stale: string[] = [];
  const keep = (target: string, parts: string[]) => {
    const text = `${HEADER}${parts.join('\n\n').trim()}\n`;
    if (existsSync(target) && readFileSync(target, 'utf8') === text) return;
    stale.push(target);
    if (!check) writeFileSync(target, text);
  };
  keep(SCHEMA_TYPES, [await schemaTypes()]);
  keep(FILING_TYPES, [await filingTypes()]);
  keep(LIST_NAMES, [`export const LIST_NAMES = ${JSON.stringify(listNames(schema, everything))};`]);
  for (const file of files) {
    const types = await typesOf(file);
    const refersToSchema = types.includes('Types.');
    keep(`${file.path}.generated.ts`, [
      refersToSchema ? "import type * as Types from '@/api/schema.generated';" : '',
      writeHooks(file),
      types,
    ]);
  }
  const modules = files
    .filter(({ path }) => path !== CLIENT_ONLY_DOCUMENTS)
    .map(({ path }) => `${path.replace('src/', '')}.generated`);
  keep(INDEX, [INDEX_NOTE, ['names/schemaEnums', ...modules].map(reExport).join('\n')]);
  if (check && stale.length > 0) {
    console.error(`Out of date, run npm run codegen:\n${stale.join('\n')}`);
    process.exit(1);
  }
  console.log(`${files.length} files of documents, ${stale.length} ${stale.length === 1 ? 'change' : 'changes'}.`);
}

if (reportErrors()) process.exit(1);
writeAll(process.argv.includes('--check'));
