import { type DocumentNode, Kind, parse } from 'graphql';

/**
 * A GraphQL text with the fragments that it names. Fields that several documents ask for can also be a plain text: a
 * fragment names their type, and few types have a name that is sure. It is read when something first asks with it: a
 * screen uses a few of the documents that come with it.
 */
export function gql(texts: TemplateStringsArray, ...parts: (DocumentNode | string)[]): DocumentNode {
  const fields = parts.map((part) => (typeof part === 'string' ? part : ''));
  const fragments = parts.filter((part) => typeof part !== 'string');
  const document: DocumentNode = {
    kind: Kind.DOCUMENT,
    get definitions() {
      const own = parse(String.raw({ raw: texts }, ...fields), { noLocation: true }).definitions;
      // Fragments may share others.
      const value = [...new Set([...own, ...fragments.flatMap((fragment) => fragment.definitions)])];
      Object.defineProperty(document, 'definitions', { value, enumerable: true, writable: true });
      return value;
    },
  };
  return document;
}
