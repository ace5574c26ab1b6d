import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { defaultFieldResolver, type GraphQLFieldResolver, type GraphQLSchema, isObjectType } from 'graphql';
import { createSchema, createYoga } from 'graphql-yoga';
import type { Context, Domain } from './domain';

/** Reads the property of the field's name. A missing one is reported as an error instead of being sent as null. */
const readOrThrow: GraphQLFieldResolver<unknown, Context> = (source, args, context, info) => {
  const value = defaultFieldResolver(source, args, context, info);
  if (value === undefined) throw new Error(`The sandbox has no answer for ${info.parentType.name}.${info.fieldName}.`);
  return value;
};

function makeStrict(schema: GraphQLSchema): GraphQLSchema {
  for (const type of Object.values(schema.getTypeMap())) {
    if (!isObjectType(type) || type.name.startsWith('__')) continue;
    for (const field of Object.values(type.getFields())) field.resolve ??= readOrThrow;
  }
  return schema;
}

function mergeResolvers(domains: Domain[]): Record<string, object> {
  const merged: Record<string, Record<string, unknown>> = {};
  for (const domain of domains) {
    for (const [type, fields] of Object.entries(domain.resolvers ?? {})) {
      merged[type] ??= {};
      for (const [field, resolver] of Object.entries(fields)) {
        if (merged[type][field])
          throw new Error(`Two domains answer ${type}.${field}; one of them is "${domain.name}".`);
        merged[type][field] = resolver;
      }
    }
  }
  return merged;
}

export function loadSchema(folder: string, domains: Domain[]): GraphQLSchema {
  const files = readdirSync(folder).filter((file) => file.endsWith('.graphql'));
  return makeStrict(
    createSchema<Context>({
      typeDefs: files.map((file) => readFileSync(join(folder, file), 'utf8')),
      resolvers: mergeResolvers(domains),
    }),
  );
}

export type Endpoint = (request: Request, context: Context) => Promise<Response>;

/** Handles GraphQL requests for the person in the context. */
export function graphqlEndpoint(path: string, schema: GraphQLSchema): Endpoint {
  const yoga = createYoga<Context>({
    schema,
    graphqlEndpoint: path,
    maskedErrors: false,
    landingPage: false,
    logging: 'warn',
  });
  return async (request, context) => {
    // Yoga has its own response class, whose body Node's streams can't read.
    const answer = await yoga.fetch(request, context);
    return new Response(await answer.text(), { status: answer.status, headers: [...answer.headers] });
  };
}

/** Name of the operation in a GraphQL request, whose body is JSON or an upload form that begins with it. */
export function operationName(body: string): string | undefined {
  return (
    /"operationName"\s*:\s*"(\w+)"/.exec(body)?.[1] ??
    /"query"\s*:\s*"[^"]*?\b(?:query|mutation)\s+(\w+)/.exec(body)?.[1]
  );
}

/** Name of the first mutation field, for requests without an operation name. */
export function mutationName(body: string): string | undefined {
  return /\bmutation\b[^{]*\{\s*(\w+)/.exec(body)?.[1];
}

/** Whether a GraphQL request is a mutation. */
export function isMutation(body: string): boolean {
  return /"query"\s*:\s*"\s*mutation\b/.test(body) || /^\s*mutation\b/.test(body);
}
