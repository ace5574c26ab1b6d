import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { type DocumentNode, type FieldNode, Kind, type SelectionSetNode } from 'graphql';
import { cache } from './cache';

/** The value without the cache's own member, and with every field optional. */
type Given<T> = T extends readonly (infer Item)[]
  ? Given<Item>[]
  : T extends object
    ? { [K in keyof T as K extends '__typename' ? never : K]?: Given<T[K]> }
    : T;

type RecordOf<Data> = NonNullable<Data[Exclude<keyof Data, '__typename'>]>;

type Values = Record<string, unknown>;

/** The fields of a selection, those of its fragments included. */
function fieldsOf({ selections }: SelectionSetNode, document: DocumentNode): FieldNode[] {
  return selections.flatMap((selection) => {
    if (selection.kind === Kind.FIELD) return [selection];
    const fragment = document.definitions.find(
      (node) =>
        node.kind === Kind.FRAGMENT_DEFINITION && 'name' in selection && node.name.value === selection.name.value,
    );
    return fragment?.kind === Kind.FRAGMENT_DEFINITION ? fieldsOf(fragment.selectionSet, document) : [];
  });
}

/** The value with every field that is asked for, null where it has none: a reader gets all fields or nothing. */
function complete(value: unknown, asked: FieldNode, document: DocumentNode, typeNames: string[]): unknown {
  if (!asked.selectionSet || value === null || value === undefined) return value ?? null;
  if (Array.isArray(value)) return value.map((item) => complete(item, asked, document, typeNames));
  const [typeName, ...within] = typeNames;
  const members = fieldsOf(asked.selectionSet, document).map((field) => {
    const name = field.name.value;
    return [name, complete((value as Values)[name], field, document, within)];
  });
  return { ...Object.fromEntries(members), __typename: typeName };
}

/**
 * A record that only lives in the cache: one root field, read and written through one document. `typeNames` are those
 * of the record and of the records within it, from the outside in; a plain text has none.
 */
export function clientRecord<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  ...typeNames: string[]
) {
  /** Looked up when it is used: reading the documents of all records would hold up the start. */
  const rootField = (): FieldNode => {
    const operation = document.definitions.find((node) => node.kind === Kind.OPERATION_DEFINITION);
    const [root] = operation ? fieldsOf(operation.selectionSet, document) : [];
    if (!root) throw new Error('A client-only record needs a document with a root field.');
    return root;
  };

  const read = (): RecordOf<Data> | null => {
    const stored = cache.readQuery({ query: document }) as Values | null;
    return (stored?.[rootField().name.value] as RecordOf<Data> | undefined) ?? null;
  };

  return {
    /** For `useQuery`: a screen that reads the record this way follows its changes. */
    document,
    read,
    /** Fields that are not given keep their value; null erases the record. */
    write(value: Given<RecordOf<Data>> | null): void {
      const whole = typeof value === 'object' && value !== null ? { ...(read() as object | null), ...value } : value;
      const root = rootField();
      cache.writeQuery({
        query: document,
        data: { [root.name.value]: complete(whole, root, document, typeNames) } as never,
      });
    },
  };
}
