import type { OperationVariables, TypedDocumentNode } from '@apollo/client';
import { type DocumentNode, type FieldNode, Kind, type SelectionSetNode } from 'graphql';
import { cache } from './cache';

/** The value without `__typename`, and with all fields optional. */
type PartialValue<T> = T extends readonly (infer Item)[]
  ? PartialValue<Item>[]
  : T extends object
    ? { [K in keyof T as K extends '__typename' ? never : K]?: PartialValue<T[K]> }
    : T;

type RecordOf<Data> = NonNullable<Data[Exclude<keyof Data, '__typename'>]>;

type Values = Record<string, unknown>;

/** The fields of a selection set, including those of its fragments. */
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

/** Adds null for each selected field that the value lacks: Apollo returns nothing if a field is missing. */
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
 * A record that exists only in the cache, as one root field that `document` selects. `typeNames` are the types of the
 * record and of the records nested in it, from the outside in; a plain text has none.
 */
export function clientRecord<Data, Variables extends OperationVariables>(
  document: TypedDocumentNode<Data, Variables>,
  ...typeNames: string[]
) {
  /** Determined on first use: parsing the documents of all records would slow down the start. */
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
    /** For `useQuery`, which renders again when the record changes. */
    document,
    read,
    /** Updates the given fields; null erases the record. */
    write(value: PartialValue<RecordOf<Data>> | null): void {
      const whole = typeof value === 'object' && value !== null ? { ...(read() as object | null), ...value } : value;
      const root = rootField();
      cache.writeQuery({
        query: document,
        data: { [root.name.value]: complete(whole, root, document, typeNames) } as never,
      });
    },
  };
}
