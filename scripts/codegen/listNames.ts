import {
  type DocumentNode,
  type GraphQLSchema,
  getNullableType,
  isListType,
  isNonNullType,
  TypeInfo,
  visit,
  visitWithTypeInfo,
} from 'graphql';

/** Names of the fields whose types promise a list, but for those that name something else in another record. */
export function listNames(schema: GraphQLSchema, documents: DocumentNode): string[] {
  const promised = new Set<string>();
  const others = new Set<string>();
  const info = new TypeInfo(schema);
  const reader = visitWithTypeInfo(info, {
    Field({ name }) {
      const type = info.getType();
      if (!isListType(getNullableType(type))) others.add(name.value);
      else if (isNonNullType(type)) promised.add(name.value);
    },
  });
  visit(documents, reader);
  return [...promised].filter((name) => !others.has(name)).sort();
}
