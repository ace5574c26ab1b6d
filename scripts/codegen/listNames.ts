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

/** Names of fields that are always a non-null list. The client puts an empty list where the server sends none. */
export function listNames(schema: GraphQLSchema, documents: DocumentNode): string[] {
  const nonNullLists = new Set<string>();
  const others = new Set<string>();
  const info = new TypeInfo(schema);
  const reader = visitWithTypeInfo(info, {
    Field({ name }) {
      const type = info.getType();
      if (!isListType(getNullableType(type))) others.add(name.value);
      else if (isNonNullType(type)) nonNullLists.add(name.value);
    },
  });
  visit(documents, reader);
  return [...nonNullLists].filter((name) => !others.has(name)).sort();
}
