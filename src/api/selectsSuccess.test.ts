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

/** `links/refusals` recognises a refusal by this field. */
it('selects `success` in each mutation whose response has it', () => {
  const documents = Object.values<unknown>(operations).filter(
    (each): each is DocumentNode => (each as DocumentNode).kind === Kind.DOCUMENT,
  );
  const refusable = documents.filter((document) => rootFields(document).some(mayBeRefused));
  expect(refusable.flatMap(rootFields)).toEqual(expect.arrayContaining(['updateAppRating', 'makePrimaryBank']));
  expect(refusable.filter((document) => !/\bsuccess\b/.test(print(document))).flatMap(rootFields)).toEqual([]);
});
