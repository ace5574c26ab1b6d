import { inWords } from './format';
import type { Choice, Key } from './types';

/* The parts of an introspection response that are used here */
interface TypeRef {
  kind: string;
  name: string | null;
  ofType?: TypeRef | null;
}
interface ArgumentType {
  name: string;
  type: TypeRef;
}
interface FieldType extends ArgumentType {
  args: ArgumentType[];
}
interface NamedType {
  kind: string;
  name: string;
  fields?: FieldType[] | null;
  inputFields?: ArgumentType[] | null;
  enumValues?: { name: string; description?: string | null }[] | null;
}
interface Introspection {
  __schema: {
    queryType: { name: string };
    mutationType?: { name: string } | null;
    types: NamedType[];
  };
}

export type Values = { [name: string]: unknown };

/** A GraphQL request. All its names are in the schema, and all values are passed as variables. */
export interface GraphRequest {
  query: string;
  variables: Values;
}

/** Values of enumerations that mean that nothing was chosen. The user can't choose them. */
const emptyValues = ['NOT_INIT', 'NOT_INITIALIZED'];

const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const typeText = ({ kind, name, ofType }: TypeRef): string => {
  if (kind === 'NON_NULL') return `${typeText(ofType as TypeRef)}!`;
  if (kind === 'LIST') return `[${typeText(ofType as TypeRef)}]`;
  return name as string;
};

const nameOf = (type: TypeRef): string => (type.ofType ? nameOf(type.ofType) : (type.name as string));

/** A list of the return whose records can be requested by their "index". */
export interface RecordList {
  /** The type of its records. */
  type: string;
  /** Path of a single record, which takes the argument "index". */
  record: Key;
  /** Path of the whole list. */
  all: Key;
  /**
   * The fields by which a record is recognised when the list has changed: those that users enter. The others may be
   * computed from other records.
   */
  identifyingNodes: Key[];
}

/** The result of following a path through the schema. */
interface FollowedPath {
  /** The type at the end of the path, or the one that lacks its next field. */
  type: string;
  /** The field that is missing in `type`. */
  lacks?: string;
}

const segmentsOf = (path: Key) => path.split('.').filter((segment) => !/^\d+$/.test(segment));

interface Selection {
  [field: string]: Selection;
}

/** Collects the variables of a request. Arguments of the same name and type share one. */
class Variables {
  readonly values: Values = {};
  private readonly types = new Map<string, string>();

  use(name: string, type: TypeRef, value: unknown): string {
    const spelled = typeText(type);
    let variable = name;
    for (let n = 2; this.types.has(variable) && this.types.get(variable) !== spelled; n++) variable = `${name}_${n}`;
    this.types.set(variable, spelled);
    this.values[variable] = value;
    return `${name}: $${variable}`;
  }

  declare(): string {
    const declared = [...this.types].map(([name, type]) => `$${name}: ${type}`);
    return declared.length ? `(${declared.join(', ')})` : '';
  }
}

/** The filing schema. It builds requests from dotted paths, and leaves out names that the server does not know. */
export class Schema {
  private readonly types: Map<string, NamedType>;
  private readonly queryType: string;
  private readonly mutationType: string | undefined;

  /** Takes the response to the standard introspection query, with or without its "data". */
  constructor(
    introspection: unknown,
    private readonly report: (error: Error) => void,
  ) {
    const answer = introspection as { data?: Introspection } & Introspection;
    const schema = (answer?.data ?? answer)?.__schema;
    this.types = new Map(schema?.types.map((type) => [type.name, type]));
    this.queryType = schema?.queryType.name ?? 'Query';
    this.mutationType = schema?.mutationType?.name;
  }

  private field(type: string | undefined, name: string): FieldType | undefined {
    return this.types.get(type ?? '')?.fields?.find((field) => field.name === name);
  }

  follow(path: Key): FollowedPath {
    let type = this.queryType;
    for (const segment of segmentsOf(path)) {
      const field = this.field(type, segment);
      if (!field) return { type, lacks: segment };
      type = nameOf(field.type);
    }
    return { type };
  }

  private typeAt(path: Key): NamedType | undefined {
    const { type, lacks } = this.follow(path);
    return lacks === undefined ? this.types.get(type) : undefined;
  }

  has(path: Key): boolean {
    return this.typeAt(path) !== undefined;
  }

  /** The list that a path belongs to, if one of its fields takes the argument "index". */
  listOf(path: Key): RecordList | undefined {
    let type = this.queryType;
    const above: string[] = [];
    for (const segment of segmentsOf(path)) {
      const field = this.field(type, segment);
      if (!field) return undefined;
      const fieldType = nameOf(field.type);
      if (field.args.some(({ name }) => name === 'index')) {
        const list = this.types.get(type)?.fields?.find((other) => other !== field && nameOf(other.type) === fieldType);
        if (!list) return undefined;
        const all = [...above, list.name].join('.');
        const entered = this.enteredFields(fieldType).map((name) => `${all}.${name}`);
        return {
          type: fieldType,
          record: [...above, segment].join('.'),
          all,
          identifyingNodes: entered.length ? entered : [all],
        };
      }
      above.push(segment);
      type = fieldType;
    }
    return undefined;
  }

  /** The fields of a type that the user can enter: those that its mutation accepts. */
  private enteredFields(type: string): string[] {
    const stores =
      this.types.get(this.mutationType ?? '')?.fields?.filter((field) => nameOf(field.type) === type) ?? [];
    const inputs = stores.flatMap(({ args }) =>
      args.flatMap((arg) => this.types.get(nameOf(arg.type))?.inputFields ?? []),
    );
    return inputs.map(({ name }) => name).filter((name) => this.field(type, name));
  }

  isDate(path: Key): boolean {
    return this.typeAt(path)?.name === 'Date';
  }

  hasMutation(name: string): boolean {
    return this.field(this.mutationType, name) !== undefined;
  }

  /** Follows a path through the input of a mutation: its record, or its arguments. */
  followSent(mutation: string, path: Key): FollowedPath {
    const args = this.field(this.mutationType, mutation)?.args ?? [];
    const fieldsOf = (type: string) => this.types.get(type)?.inputFields ?? [];
    const record = args.map((each) => nameOf(each.type)).find((type) => fieldsOf(type).length);
    let type = record ?? mutation;
    let fields = [...args, ...fieldsOf(type)];
    for (const segment of segmentsOf(path)) {
      const field = fields.find(({ name }) => name === segment);
      if (!field) return { type, lacks: segment };
      type = nameOf(field.type);
      fields = fieldsOf(type);
    }
    return { type };
  }

  /** The values of a node's enumeration, or of the named one. Undefined if it is no enumeration. */
  choices(path: Key, typeName?: string): Choice[] | undefined {
    const type = typeName ? this.types.get(typeName) : this.typeAt(path);
    return type?.enumValues
      ?.filter(({ name }) => !emptyValues.includes(name))
      .map(({ name, description }) => ({ label: description || inWords(name), value: name }));
  }

  label(path: Key, value: unknown): string | undefined {
    return this.choices(path)?.find((choice) => choice.value === value)?.label;
  }

  /**
   * One query for all nodes. Each argument is passed to every field that declares it. Unknown nodes are reported and
   * left out. Null if no node remains.
   */
  query(nodes: Iterable<Key>, args: Values): GraphRequest | null {
    const selection: Selection = {};
    for (const node of new Set(nodes)) {
      if (this.has(node)) this.select(selection, node);
      else this.report(new Error(`Unknown node "${node}"`));
    }
    const variables = new Variables();
    const body = this.print(selection, this.queryType, args, variables);
    return body ? { query: `query ${variables.declare()} ${body}`, variables: variables.values } : null;
  }

  private select(selection: Selection, path: Key): void {
    let at = selection;
    for (const segment of segmentsOf(path)) {
      at[segment] ??= {};
      at = at[segment];
    }
  }

  private print(selection: Selection, typeName: string, args: Values, variables: Variables): string {
    const type = this.types.get(typeName);
    if (!type?.fields) return '';
    const chosen = Object.keys(selection);
    // A path that ends at a record requests all its plain fields.
    const names = chosen.length
      ? chosen
      : type.fields.filter((field) => !this.types.get(nameOf(field.type))?.fields).map((field) => field.name);
    const printed = names.flatMap((name) => {
      const field = this.field(typeName, name);
      const given = field && this.arguments(field, args, variables);
      if (!given) return [];
      const inner = nameOf(field.type);
      const body = this.print(selection[name] ?? {}, inner, args, variables);
      if (!body && this.types.get(inner)?.fields) return [];
      return [`${name}${given.length ? `(${given.join(', ')})` : ''}${body && ` ${body}`}`];
    });
    return printed.length ? `{ ${printed.join(' ')} }` : '';
  }

  /** Null if a required argument has no value. The field can't be requested then. */
  private arguments(field: FieldType, args: Values, variables: Variables): string[] | null {
    const given: string[] = [];
    for (const { name, type } of field.args) {
      if (Object.hasOwn(args, name) && args[name] !== undefined) {
        given.push(variables.use(name, type, this.convert(type, args[name])));
      } else if (type.kind === 'NON_NULL') {
        this.report(new Error(`"${field.name}" needs a value for "${name}"`));
        return null;
      }
    }
    return given;
  }

  /**
   * A mutation with those of the arguments that it declares. `record` becomes its argument of an input type. If it has
   * none, the fields of the record become arguments. `returnValue` lists the fields to request, separated by spaces.
   */
  mutation(name: string, args: Values, record?: unknown, returnValue = ''): GraphRequest {
    const field = this.field(this.mutationType, name);
    if (!field) throw new Error(`Unknown mutation "${name}"`);
    const all: Values = { ...args };
    if (record !== undefined) {
      const recordArgument = field.args.find(({ name: argument, type }) => {
        return this.types.get(nameOf(type))?.inputFields && !isRecord(args[argument]);
      });
      if (recordArgument) all[recordArgument.name] = record;
      else if (isRecord(record)) Object.assign(all, record, args);
    }
    const variables = new Variables();
    const given = this.arguments(field, all, variables);
    if (!given) throw new Error(`"${name}" lacks an argument`);

    const answer = nameOf(field.type);
    const selection: Selection = {};
    for (const node of returnValue.split(/\s+/).filter(Boolean)) {
      if (this.field(answer, node.split('.')[0] as string)) this.select(selection, node);
      else this.report(new Error(`"${name}" does not return "${node}"`));
    }
    if (this.field(answer, 'success')) selection.success = {};
    const isPlain = !this.types.get(answer)?.fields;
    const body = Object.keys(selection).length ? this.print(selection, answer, {}, variables) : '{ __typename }';
    const call = `${name}${given.length ? `(${given.join(', ')})` : ''}${isPlain ? '' : ` ${body}`}`;
    return { query: `mutation ${variables.declare()} { ${call} }`, variables: variables.values };
  }

  /**
   * Converts a stored value to the type of an argument: only declared fields, numbers as numbers, empty texts as null.
   */
  private convert(type: TypeRef, value: unknown): unknown {
    if (value === null || value === undefined) return value;
    if (type.kind === 'NON_NULL') return this.convert(type.ofType as TypeRef, value);
    if (type.kind === 'LIST') {
      return (Array.isArray(value) ? Array.from(value) : [value]).map((item) =>
        this.convert(type.ofType as TypeRef, item),
      );
    }
    const { inputFields, enumValues } = this.types.get(type.name as string) ?? {};
    if (inputFields && isRecord(value)) {
      const fields = inputFields.filter((field) => Object.hasOwn(value, field.name));
      return Object.fromEntries(fields.map((field) => [field.name, this.convert(field.type, value[field.name])]));
    }
    if (type.name === 'Int' || type.name === 'Float') {
      const number = value === '' ? null : Number(value);
      return Number.isNaN(number) ? value : number;
    }
    if (type.name === 'String' && typeof value !== 'string') return String(value);
    if (enumValues && value === '') return null;
    return value;
  }
}
