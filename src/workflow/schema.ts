import { inWords } from './format';
import type { Choice, Key } from './types';

/* The parts of an introspection answer that are read here. */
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

/** A document whose every name stands in the schema and whose every value travels as a variable. */
export interface GraphRequest {
  query: string;
  variables: Values;
}

/** "NOT_INIT" and its like say that nothing was chosen. */
const unchosen = ['NOT_INIT', 'NOT_INITIALIZED'];

const isRecord = (value: unknown): value is Values =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

const spell = ({ kind, name, ofType }: TypeRef): string => {
  if (kind === 'NON_NULL') return `${spell(ofType as TypeRef)}!`;
  if (kind === 'LIST') return `[${spell(ofType as TypeRef)}]`;
  return name as string;
};

const nameOf = (type: TypeRef): string => (type.ofType ? nameOf(type.ofType) : (type.name as string));

/** A list of the return whose records a canvas can read one by one. */
export interface RecordList {
  /** Of its records. */
  type: string;
  /** Place of the one that is asked for by its "index". */
  record: Key;
  /** Place of all of them. */
  all: Key;
  /**
   * Plain fields that tell one from the other: those that users enter. The rest the server makes also of the others.
   */
  marks: Key[];
}

/** Where a path leads. */
interface Reach {
  /** At its end, or where it ends too early. */
  type: string;
  /** The field that the type would need. */
  lacks?: string;
}

const segmentsOf = (path: Key) => path.split('.').filter((segment) => !/^\d+$/.test(segment));

interface Selection {
  [field: string]: Selection;
}

/** Collects variables: one for each argument and type. */
class Variables {
  readonly values: Values = {};
  private readonly types = new Map<string, string>();

  use(name: string, type: TypeRef, value: unknown): string {
    const spelled = spell(type);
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

/** The filing schema: composes requests from dotted paths and lets no unknown name into them. */
export class Schema {
  private readonly types: Map<string, NamedType>;
  private readonly queryType: string;
  private readonly mutationType: string | undefined;

  /** Takes the answer to the standard introspection query, with or without its "data". */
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

  follow(path: Key): Reach {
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

  /** The list of which a path names one record by its "index". */
  listOf(path: Key): RecordList | undefined {
    let type = this.queryType;
    const above: string[] = [];
    for (const segment of segmentsOf(path)) {
      const field = this.field(type, segment);
      if (!field) return undefined;
      const own = nameOf(field.type);
      if (field.args.some(({ name }) => name === 'index')) {
        const whole = this.types.get(type)?.fields?.find((other) => other !== field && nameOf(other.type) === own);
        if (!whole) return undefined;
        const all = [...above, whole.name].join('.');
        const marks = this.entered(own).map((name) => `${all}.${name}`);
        return { type: own, record: [...above, segment].join('.'), all, marks: marks.length ? marks : [all] };
      }
      above.push(segment);
      type = own;
    }
    return undefined;
  }

  /** Plain fields of a type that the mutation that stores it takes. */
  private entered(type: string): string[] {
    const stores =
      this.types.get(this.mutationType ?? '')?.fields?.filter((field) => nameOf(field.type) === type) ?? [];
    const inputs = stores.flatMap(({ args }) =>
      args.flatMap((arg) => this.types.get(nameOf(arg.type))?.inputFields ?? []),
    );
    const isPlain = (name: string) => !this.types.get(nameOf(this.field(type, name)?.type as TypeRef))?.fields;
    return inputs.map(({ name }) => name).filter((name) => this.field(type, name) && isPlain(name));
  }

  isDate(path: Key): boolean {
    return this.typeAt(path)?.name === 'Date';
  }

  hasMutation(name: string): boolean {
    return this.field(this.mutationType, name) !== undefined;
  }

  /** Follows a path in the record that a mutation takes, or among its arguments. */
  followSent(mutation: string, path: Key): Reach {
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

  /** Values of the enumeration that a node holds, or of the one named; undefined when it is none. */
  choices(path: Key, typeName?: string): Choice[] | undefined {
    const type = typeName ? this.types.get(typeName) : this.typeAt(path);
    return type?.enumValues
      ?.filter(({ name }) => !unchosen.includes(name))
      .map(({ name, description }) => ({ label: description || inWords(name), value: name }));
  }

  label(path: Key, value: unknown): string | undefined {
    return this.choices(path)?.find((choice) => choice.value === value)?.label;
  }

  /**
   * One query for all nodes. An argument goes to every field on the way that declares one of its name. Nodes that
   * the schema lacks are reported and left out; null when none remains.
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
    // A path that ends on a record asks for its plain fields.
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

  /** Null when a required argument has no value: the field can't be asked for. */
  private arguments(field: FieldType, args: Values, variables: Variables): string[] | null {
    const given: string[] = [];
    for (const { name, type } of field.args) {
      if (Object.hasOwn(args, name) && args[name] !== undefined) {
        given.push(variables.use(name, type, this.fit(type, args[name])));
      } else if (type.kind === 'NON_NULL') {
        this.report(new Error(`"${field.name}" needs a value for "${name}"`));
        return null;
      }
    }
    return given;
  }

  /**
   * A mutation with the arguments that it declares. `record` goes to its one argument of a record type, or field by
   * field when it has none. Asks for the fields of `returnValue`, separated by blanks.
   */
  mutation(name: string, args: Values, record?: unknown, returnValue = ''): GraphRequest {
    const field = this.field(this.mutationType, name);
    if (!field) throw new Error(`Unknown mutation "${name}"`);
    const all: Values = { ...args };
    if (record !== undefined) {
      const holder = field.args.find(({ name: own, type }) => {
        return this.types.get(nameOf(type))?.inputFields && !isRecord(args[own]);
      });
      if (holder) all[holder.name] = record;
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

  /** Shapes a stored value for an argument: only declared fields, numbers as numbers, an empty text as null. */
  private fit(type: TypeRef, value: unknown): unknown {
    if (value === null || value === undefined) return value;
    if (type.kind === 'NON_NULL') return this.fit(type.ofType as TypeRef, value);
    if (type.kind === 'LIST') {
      return (Array.isArray(value) ? Array.from(value) : [value]).map((item) => this.fit(type.ofType as TypeRef, item));
    }
    const { inputFields, enumValues } = this.types.get(type.name as string) ?? {};
    if (inputFields && isRecord(value)) {
      const fields = inputFields.filter((field) => Object.hasOwn(value, field.name));
      return Object.fromEntries(fields.map((field) => [field.name, this.fit(field.type, value[field.name])]));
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
