import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import {
  buildASTSchema,
  type GraphQLInputObjectType,
  type GraphQLInputType,
  getNullableType,
  isInputObjectType,
  isListType,
  parse,
} from 'graphql';

export const FILING_SCHEMA = fileURLToPath(new URL('../schema/filing', import.meta.url));

const texts = readdirSync(FILING_SCHEMA)
  .filter((file) => file.endsWith('.graphql'))
  .map((file) => readFileSync(join(FILING_SCHEMA, file), 'utf8'));
export const filingSchema = buildASTSchema(parse(texts.join('\n')));

type Values = Record<string, unknown>;

type StoredValue<Value> =
  NonNullable<Value> extends readonly (infer Row)[]
    ? Stored<Row>[]
    : NonNullable<Value> extends object
      ? Stored<NonNullable<Value>> | null
      : Exclude<Value, undefined>;

/** An input as it is stored, with all fields: null for missing values, and an empty list for missing lists. */
export type Stored<Input> = { [Name in keyof Input]-?: StoredValue<Input[Name]> };

function mergeField(type: GraphQLInputType, old: unknown, change: unknown): unknown {
  if (isListType(type)) {
    if (change === undefined) return old ?? [];
    const rows = (change ?? []) as Values[];
    const kept = rows.map((row) => mergeRecord(getNullableType(type.ofType) as GraphQLInputObjectType, null, row));
    return kept.filter((row) => Object.values(row).some((value) => value !== null));
  }
  if (change === undefined) return old ?? null;
  if (isInputObjectType(type) && change !== null) return mergeRecord(type, old as Values | null, change as Values);
  return typeof change === 'string' ? change.trim() || null : change;
}

function mergeRecord(type: GraphQLInputObjectType, old: Values | null, change: Values): Values {
  const fields = Object.values(type.getFields());
  return Object.fromEntries(
    fields.map(({ name, type }) => [name, mergeField(getNullableType(type), old?.[name], change[name])]),
  );
}

/**
 * Applies a change to a record. A missing field keeps its value, null or an empty text clears it, and a list is
 * replaced as a whole, without its empty rows. The schema defines the fields.
 */
export function merged<Input extends object>(input: `${string}Input`, old: Stored<Input> | null, change: Input) {
  return mergeRecord(filingSchema.getType(input) as GraphQLInputObjectType, old, change as Values) as Stored<Input>;
}
