import { type DocumentNode, Kind, parse } from 'graphql';

/**
 * A GraphQL text with the fragments that it names. It is read when something first asks with it: a screen uses a few of
 * the documents that come with it.
 */
export function gql(texts: TemplateStringsArray, ...fragments: DocumentNode[]): DocumentNode {
  const document: DocumentNode = {
    kind: Kind.DOCUMENT,
    get definitions() {
      const own = parse(texts.join(''), { noLocation: true }).definitions;
      // Fragments may share others.
      const value = [...new Set([...own, ...fragments.flatMap((fragment) => fragment.definitions)])];
      Object.defineProperty(document, 'definitions', { value, enumerable: true, writable: true });
      return value;
    },
  };
  return document;
}
