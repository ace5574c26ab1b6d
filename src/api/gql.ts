import { type DocumentNode, Kind, parse } from 'graphql';

/**
 * Creates a GraphQL document. Fields that several documents share can be a fragment. If only the sandbox names their
 * type, they are a plain text: the maker's server may name the type differently, and would refuse a fragment on it. The
 * document is parsed on first use, since a screen uses few of the documents that are loaded with it.
 */
export function gql(texts: TemplateStringsArray, ...parts: (DocumentNode | string)[]): DocumentNode {
  const fields = parts.map((part) => (typeof part === 'string' ? part : ''));
  const fragments = parts.filter((part) => typeof part !== 'string');
  const document: DocumentNode = {
    kind: Kind.DOCUMENT,
    get definitions() {
      const own = parse(String.raw({ raw: texts }, ...fields), { noLocation: true }).definitions;
      // Several fragments may include the same one.
      const value = [...new Set([...own, ...fragments.flatMap((fragment) => fragment.definitions)])];
      Object.defineProperty(document, 'definitions', { value, enumerable: true, writable: true });
      return value;
    },
  };
  return document;
}
