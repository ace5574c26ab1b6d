import { readdirSync, readFileSync } from 'node:fs';
import { buildSchema, type DocumentNode, getNamedType, isObjectType, Kind, print } from 'graphql';
import { expect, it } from 'vitest';
import * as operations from './operations.generated';
import { rootFields } from './rootFields';

const files = readdirSync('sandbox/schema').filter((file) => file.endsWith('.graphql'));
const schema = buildSchema(files.map((file) => readFileSync(`sandbox/schema/${file}`, 'utf8')).join('\n'));
const answers = schema.getMutationType()!.getFields();

const mayBeRefused = (mutation: string) => {
  const type = getNamedType(answers[mutation]?.type);
  return isObjectType(type) && 'success' in type.getFields();
};

/** Only then can the transport tell a refusal from what is done, for all who ask. */
it('asks every mutation that may be refused whether it was done', () => {
  const documents = Object.values<unknown>(operations).filter(
    (each): each is DocumentNode => (each as DocumentNode).kind === Kind.DOCUMENT,
  );
  const refusable = documents.filter((document) => rootFields(document).some(mayBeRefused));
  expect(refusable.flatMap(rootFields)).toEqual(expect.arrayContaining(['updateAppRating', 'makePrimaryBank']));
  expect(refusable.filter((document) => !/\bsuccess\b/.test(print(document))).flatMap(rootFields)).toEqual([]);
});
